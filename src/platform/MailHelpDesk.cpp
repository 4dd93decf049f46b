/*
 * Starts a mail with blank lines above the device's fields.
 */
#include "platform/MailHelpDesk.h"

#include "platform/Mail.h"

bool MailHelpDesk::OpenNewRequest(const std::string& customFields) {
    return WriteMail(_address, "Glimora Support", "\n\n\n-----\n" + customFields);
}
