/*
 * Carries a fight from its first frame to its result window. WatchBattle lets the stage run until
 * a hero needs a command, the fight is decided or the battle is left; TakeTurn gives the command,
 * after which the watching goes on. CountVictory, CountDefeat and LeaveCage close the result and
 * note it in the diary. A defeat that was not planned also sets needsPractice, which makes
 * RunErrand send the player hunting.
 */
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.Tests.Play;

// Fights: by hand, until the story shows the switch that lets the heroes fight alone.
internal sealed partial class Newcomer
{
    private readonly Battlefield field = new(game);
    private bool hasLostOnPurpose;

    private IReadOnlyList<ISkillViewModel> Skills => game.Get<ISkillsPanelViewModel>().SkillsViewModels.Value;

    /// <summary>
    /// Sums the stage seconds of the fight and finally moves the host's clock on by the same
    /// amount. The last reading is renewed at the end of each check, so time that passes inside the
    /// check itself is not counted.
    /// </summary>
    private void WatchBattle()
    {
        double seen = game.Stage.Clock.Now;
        double watched = 0;
        field.PlayUntil(() =>
        {
            // Frames that wait for the server say more of this machine than of the fight.
            if (game.Window is not (BattleEntryState or BattleFinalizationState)) watched += game.Stage.Clock.Now - seen;
            if (game.Window is UpdateQueueViewState)
            {
                game.Settle();
                CompareWithServer();
                if (IsCareless) field.Auto(false);
            }

            seen = game.Stage.Clock.Now;
            return game.Window is UserSelectSkillState || field.IsDecided || game.Place is not BattleState;
        });
        game.Host.Clock.Advance(TimeSpan.FromSeconds(watched));
    }

    private void TakeTurn()
    {
        if (IsCareless)
        {
            game.Get<ISkillsPanelViewModel>().ClickOnSkipStepView();
            return;
        }

        if (game.Get<ITutorialViewModel>().IsCanShowAutoSkillButton.Value)
        {
            field.Auto();
            return;
        }

        // A living hero at 59 of 100 health is hurt, one at exactly 60 is not. Without a healing
        // skill the turn falls back to the first skill that does not target allies.
        bool isAnyoneHurt = field.Heroes.Any(hero => hero.Alive.Value && ShareOfHealth(hero) < 0.6m);
        ISkillViewModel? heal = Skills.FirstOrDefault(button => button.Skill.HasEffect(EffectTypeEnum.Heal_Instant));
        (isAnyoneHurt && heal is not null ? heal : Skills.First(button => !button.Skill.TargetsAlly)).OnClickSkill();
        // The window is still the same only if the skill wants a target.
        if (game.Window is UserSelectSkillState) WeakestTarget()!.ClickOnCharacter();
    }

    /// <summary>
    /// The marks decide which side is eligible, so one search serves heals and attacks alike. It
    /// gives null if nobody alive is marked.
    /// </summary>
    private IFightCreatureViewModel? WeakestTarget() => field.Heroes.Concat<IFightCreatureViewModel>(field.Monsters)
        .Where(creature => creature.MarkAsTarget.Value && creature.Alive.Value)
        .MinBy(ShareOfHealth);

    private static decimal ShareOfHealth(ViewModel.HeroCard.IHealthViewModel bar) => bar.CurrentHealth.Value / bar.MaxHealth;

    private void CountVictory()
    {
        Screen<IVictoryViewModel>().Close();
        diary.Did(Deed.Victory);
    }

    private void CountDefeat()
    {
        Screen<IDefeatViewModel>().Close();
        if (IsCareless)
        {
            // This ends IsCareless, so the branch has to be chosen before the flag is set.
            hasLostOnPurpose = true;
            return;
        }

        diary.Lacks("strength for a fight");
        needsPractice = true;
    }

    private void LeaveCage()
    {
        IBattleResult result = Screen<IBattleResult>();
        if (!result.Victory.Value) diary.Lacks("strength for a bout");
        result.Close();
        diary.Did(Deed.Bout);
    }
}
