#include "platform/MailHelpDesk.h"

#include "engine/core/Build.h"
#include "platform/Mail.h"

bool MailHelpDesk::OpenNewRequest(const std::string& customFields) {
    return WriteMail(Build::kSupportAddress, "Glimora Support", "\n\n\n-----\n" + customFields);
}
