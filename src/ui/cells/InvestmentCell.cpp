/*
 * Shows one investment with its deposit, its return and a time text that follows its state. SetUp
 * writes the fixed parts, and OnUpdate then polls the state through UpdateState, which adjusts the
 * tabs and raises CellStateChangedEvent only on a change. While the investment is in progress,
 * OnUpdate also counts down the time and turns the clock, and a separate coroutine moves the
 * arrow. That coroutine is started and stopped in OnEnable alone.
 */
#include "ui/cells/InvestmentCell.h"

#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(InvestmentCell);

// At 250 degrees per second a full turn takes 1.44 seconds.
static constexpr float kClockDegreesPerSecond = -250;
// The arrow stands at 0 to 4 steps from its start, at most 196.8 away, and a round of five lasts
// 3.5 seconds.
static constexpr float kArrowStep = 49.2f, kArrowSeconds = .7f;
static constexpr int kArrowSteps = 5;

void InvestmentCell::SetUp(int investmentIndex) {
    CellBase::SetUp(std::to_string(investmentIndex));
    _investmentIndex = investmentIndex;
    SetChildText(*this, "CompleteTab/Text", TextDefs::INVESTMENT_CELL_COMPLETE());
    SetChildText(*this, "DepositTitleText", TextDefs::INVESTMENT_CELL_DEPOSIT());
    SetChildText(*this, "DepositText", std::to_string(InvestmentDefs::GetInvestmentDeposit(investmentIndex)));
    SetChildText(*this, "ReturnTitleText", TextDefs::INVESTMENT_CELL_RETURN());
    SetChildText(*this, "ReturnText", std::to_string(InvestmentDefs::GetInvestmentReturn(investmentIndex)));
    FindChild<Image>(*this, "Icon")->SetSprite(
        Resources::GetSprite("UI/Campaign/Investment/Sprites/Icons/investmentIcon" + std::to_string(investmentIndex)));
    UpdateState();
}

void InvestmentCell::UpdateState() {
    const eInvestmentState now = InvestmentDefs::GetInvestmentState(_investmentIndex);
    // The first real state differs from the initial NONE, so SetUp gets past this and raises the
    // event once.
    if (now == _investmentState) return;
    _investmentState = now;
    if (now != eInvestmentState::NONE) {
        ShowChild(*this, "CompleteTab", now == eInvestmentState::RESULT_AVAILABLE);
        ShowChild(*this, "ProgressArrow", now == eInvestmentState::PROGRESS);
        // Takes back the turning of an earlier run, so that the clock stands straight unless it is
        // in progress.
        FindChild(*this, "Clock")->transform().SetLocalEuler({0, 0, 0});
        UpdateTimeText();
        // Called by hand because the object is usually enabled already when its state changes. It
        // starts the arrow on entering PROGRESS and stops it on leaving.
        OnEnable();
    }
    CellStateChangedEvent(*this);
}

void InvestmentCell::UpdateTimeText() {
    std::string text;
    if (_investmentState == eInvestmentState::RESULT_AVAILABLE)
        text = TextDefs::INVESTMENT_CELL_COMPLETE_MSG().value_or("");
    if (_investmentState == eInvestmentState::PROGRESS) {
        text = Format(TextDefs::INVESTMENT_CELL_TIME_LEFT(),
                      TextDefs::AbbreviateTimeSeconds(InvestmentDefs::GetInvestmentTimeLeft(_investmentIndex)));
    }
    if (_investmentState == eInvestmentState::IDLE) {
        const auto duration = static_cast<double>(InvestmentDefs::GetInvestmentDuration(_investmentIndex));
        text = Format(TextDefs::INVESTMENT_CELL_DURATION(), TextDefs::AbbreviateTimeSeconds(duration));
    }
    SetChildText(*this, "TimeText", text);
}

// The arrow stops when the list scrolls the cell away, and goes on when it comes back.
void InvestmentCell::OnEnable() {
    // Stopping comes first, so that two coroutines never move the same arrow.
    _arrow.Stop();
    if (_investmentState == eInvestmentState::PROGRESS) _arrow = Start(MoveProgressArrow());
}

Steps InvestmentCell::MoveProgressArrow() {
    Transform& arrow = FindChild(*this, "ProgressArrow")->transform();
    // Kept from the first run only. A restart may find the arrow in the middle of its way, and
    // measuring from there would shift it further each time.
    if (!_progressArrowStartPos) _progressArrowStartPos = arrow.anchoredPosition();
    // Begins one step out, then goes 2, 3, 4, 0 and 1 again. The state is checked after each wait.
    for (int step = 1; _investmentState == eInvestmentState::PROGRESS; step = (step + 1) % kArrowSteps) {
        arrow.SetAnchoredPosition(*_progressArrowStartPos + glm::vec2(kArrowStep * static_cast<float>(step), 0));
        co_await Seconds(kArrowSeconds);
    }
}

void InvestmentCell::OnUpdate() {
    // Without SetUp there is no investment to ask about.
    if (_investmentIndex < 0) return;
    // Comes before the check below, so that an investment that has just finished gets its closing
    // text and no further countdown.
    UpdateState();
    if (_investmentState != eInvestmentState::PROGRESS) return;
    UpdateTimeText();
    Transform& clock = FindChild(*this, "Clock")->transform();
    // Adds to the present angle by the time passed, so the speed doesn't depend on the frame rate:
    // a delta of .02 turns it by -5 degrees.
    clock.SetLocalEuler({0, 0, clock.localEuler().z + kClockDegreesPerSecond * Engine::Get().clock.delta});
}
