#include "platform/MailHelpDesk.h"

#include "platform/Build.h"
#include "platform/Mail.h"

void MailHelpDesk::OpenNewRequest(const std::string& customFields) {
    WriteMail(Build::kSupportAddress, "Glimora Support", "\n\n\n-----\n" + customFields);
}
