/*
 * Puts the current hero's name into the question, returns to TavernEntryState with either answer,
 * and calls tavern.DismissHero on acceptance.
 */
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Asks for confirmation before the player dismisses the current hero.</summary>
public sealed class DismissHeroDialogState(IMessageInfo messageInfo, ITavernModel tavern, ILocalization localization)
    : QuestionState<TavernEntryState, TavernEntryState>(
        messageInfo, "dismiss", "confirmation_dismiss_hero", "dismiss_button_accept", "dismiss_button_decline")
{
    protected override bool IsFinal => true;

    public override void OnEnter(Args? args)
    {
        // Without a current hero, the name passed on is null rather than causing a
        // NullReferenceException here.
        MessageInfo.SetArgsForText(HeroNames.Show(tavern.CurrentHero.Value?.Name, localization));
        base.OnEnter(args);
    }

    protected override void OnAccept() => tavern.DismissHero();
}
