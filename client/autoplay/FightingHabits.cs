using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Cinderlot.Autoplay;

/// <summary>Plays the heroes' turns: he heals in time and hits the weakest, and lets them fight alone once the story allows it.</summary>
internal sealed class FightingHabits(Hand hand)
{
    private const decimal Hurt = 0.6m;

    public void TakeTurn()
    {
        BattleHeroCardView[] heroes = [.. hand.See<BattleHeroCardView>().Where(card => card.ViewModel.Alive.Value)];
        if (hand.Get<ITutorialViewModel>().IsCanShowAutoSkillButton.Value
            && Array.Find(heroes, card => !card.ViewModel.IsAutoControll.Value) is { } guided)
        {
            hand.Press(guided.NameRect);
            return;
        }

        SkillView[] skills = hand.See<SkillView>();
        SkillView? heal = Array.Find(heroes, card => HealthOf(card.ViewModel) < Hurt) is null
            ? null
            : Array.Find(skills, button => button.CurrentSkill.HasEffect(EffectTypeEnum.Heal_Instant));
        hand.Press(heal ?? skills.First(button => !button.CurrentSkill.TargetsAlly));

        IEnumerable<(Component Place, IFightCreatureViewModel Creature)> all =
            heroes.Select(card => ((Component)card, (IFightCreatureViewModel)card.ViewModel))
                .Concat(hand.See<FightMonsterView>().Select(enemy => ((Component)enemy.GetInChildren<Button>()!, (IFightCreatureViewModel)enemy.ViewModel)));
        (Component Place, IFightCreatureViewModel Creature)[] targets =
            [.. all.Where(each => each.Creature.MarkAsTarget.Value && each.Creature.Alive.Value).OrderBy(each => HealthOf(each.Creature))];
        if (targets is [var weakest, ..]) hand.Press(weakest.Place);
    }

    private static decimal HealthOf(IHealthViewModel bar) => bar.CurrentHealth.Value / bar.MaxHealth;
}
