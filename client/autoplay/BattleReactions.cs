using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Cinderlot.Autoplay;

/// <summary>
/// Plays the heroes' turns: heals hurt heroes, attacks the weakest enemy, and switches to auto-battle as soon as the story has unlocked it.
/// </summary>
internal sealed class BattleReactions(UiDriver ui)
{
    private const decimal HealBelow = 0.6m;

    public void TakeTurn()
    {
        BattleHeroCardView[] heroes = [.. ui.See<BattleHeroCardView>().Where(card => card.ViewModel.Alive.Value)];
        if (ui.Get<ITutorialViewModel>().IsCanShowAutoSkillButton.Value
            && Array.Find(heroes, card => !card.ViewModel.IsAutoControll.Value) is { } guided)
        {
            ui.Press(guided.NameRect);
            return;
        }

        ui.Press(ChooseSkill(heals: Array.Exists(heroes, card => HealthOf(card.ViewModel) < HealBelow)));
        if (FindWeakestTarget(heroes) is { } target) ui.Press(target);
    }

    private SkillView ChooseSkill(bool heals)
    {
        SkillView[] skills = ui.See<SkillView>();
        SkillView? heal = heals ? Array.Find(skills, button => button.CurrentSkill.HasEffect(EffectTypeEnum.Heal_Instant)) : null;
        return heal ?? skills.First(button => !button.CurrentSkill.TargetsAlly);
    }

    /// <summary>Returns the weakest creature that the selected skill can target, or null if the skill needs no target.</summary>
    private Component? FindWeakestTarget(BattleHeroCardView[] heroes)
    {
        IEnumerable<(Component Place, IFightCreatureViewModel Creature)> all =
        [
            .. heroes.Select(card => (card, card.ViewModel)),
            .. ui.See<FightMonsterView>().Select(enemy => (enemy.GetInChildren<Button>()!, enemy.ViewModel)),
        ];
        return all.Where(each => each.Creature.MarkAsTarget.Value && each.Creature.Alive.Value)
            .OrderBy(each => HealthOf(each.Creature))
            .FirstOrDefault().Place;
    }

    private static decimal HealthOf(IHealthViewModel bar) => bar.CurrentHealth.Value / bar.MaxHealth;
}
