/*
 * Shows one training camp with a tab for each stage: idle, in progress or finished. SetUp writes
 * what doesn't depend on the stage and then lets UpdateBootcampState choose the tab. After that
 * OnUpdate keeps asking for the state, but tabs are switched and CellStateChangedEvent is raised
 * only when it differs from the last one seen. The time left is written anew on each update.
 */
#include "ui/cells/BootcampCell.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/cells/DeckCellKibbo.h"

REGISTER_COMPONENT(BootcampCell);

void BootcampCell::SetUp(int bootcampIndex) {
    CellBase::SetUp(std::to_string(bootcampIndex));
    _bootcampIndex = bootcampIndex;
    const KibboList kibboies = BootcampDefs::GetKibboiesForBootcamp(bootcampIndex);
    for (std::size_t i = 0; i < 5; ++i) {
        // Places beyond the camp's Kibbos are given null and look empty: with three Kibbos these
        // are Kibbo3 and Kibbo4.
        FindChild<DeckCellKibbo>(*this, "Kibbos/Kibbo" + std::to_string(i))
            ->SetUp(i < kibboies.size() ? kibboies[i] : nullptr);
    }
    const std::string level =
        Format(TextDefs::KIBBO_STORAGE_BOOTCAMP_CELL_LEVEL(), BootcampDefs::GetBootcampLevel(bootcampIndex));
    // All three tabs get the level now, so that switching between them later needs no new text.
    for (const char* label :
         {"IdleTab/LevelBox/LevelLabel", "InProgressTab/LevelBox/LevelLabel", "ResultsTab/LevelBox/LevelLabel"}) {
        SetChildText(*this, label, level);
    }
    SetChildText(*this, "IdleTab/TitleLabel", Format(TextDefs::KIBBO_STORAGE_BOOTCAMP_CELL_IDLE_TITLE(),
                                                     BootcampDefs::GetXPRewardForBootcamp(bootcampIndex, false)));
    SetChildText(*this, "InProgressTab/TitleLabel", TextDefs::KIBBO_STORAGE_BOOTCAMP_CELL_IN_PROGRESS_TITLE());
    SetChildText(*this, "ResultsTab/TitleLabel", TextDefs::KIBBO_STORAGE_BOOTCAMP_CELL_RESULTS_TITLE());
    UpdateBootcampState();
}

void BootcampCell::UpdateBootcampState() {
    const eBootcampState now = BootcampDefs::GetBootcampState(_bootcampIndex);
    // The stored state starts as NONE, so the first real state passes here during SetUp. A
    // listener must be added before SetUp to hear of it.
    if (now == _bootcampState) return;
    _bootcampState = now;
    // NONE has no tab of its own and leaves the tabs as they are, though the event is still
    // raised.
    if (now != eBootcampState::NONE) {
        ShowChild(*this, "IdleTab", now == eBootcampState::IDLE);
        ShowChild(*this, "InProgressTab", now == eBootcampState::PROGRESS);
        ShowChild(*this, "ResultsTab", now == eBootcampState::RESULT_AVAILABLE);
    }
    if (now == eBootcampState::IDLE) {
        // An idle camp tells how long a training would take, which is written once, on entering
        // the state.
        const auto duration = static_cast<double>(BootcampDefs::GetBootcampDuration(_bootcampIndex));
        SetChildText(*this, "IdleTab/TimeBox/TimeLabel", TextDefs::AbbreviateTimeSeconds(duration));
    }
    CellStateChangedEvent(*this);
}

void BootcampCell::OnUpdate() {
    // The index is -1 until SetUp, and there is no camp to ask about before that.
    if (_bootcampIndex < 0) return;
    UpdateBootcampState();
    SetChildText(*this, "InProgressTab/TimeBox/TimeLabel",
                 TextDefs::AbbreviateTimeSeconds(BootcampDefs::GetBootcampTimeLeft(_bootcampIndex)));
}
