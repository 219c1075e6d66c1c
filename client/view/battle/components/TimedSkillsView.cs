using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// Shows an icon for each lasting effect on a creature, the newest first. If there are too many effects, only the most important ones have
/// an icon, and a number shows how many are hidden.
/// </summary>
public sealed class TimedSkillsView : FightCreatureViewComponent
{
    private readonly List<(object Cause, (EffectTypeEnum Effect, StatType Stat) Kind, TimedSkillView Icon)> icons = [];

    private TimedSkillView timedSkillView = null!;
    private TextLabel others = null!;

    /// <summary>
    /// The number of icons for which there is space. If some effects are hidden, the text with their number takes the space of one icon.
    /// </summary>
    public int Seats { get; set; }

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        BindToAddItem(creature.LastingSkillsEffects, effect => Toggle(effect, true, effect.EffectType, effect.DamageType));
        BindToRemoveItem(creature.LastingSkillsEffects, effect => Toggle(effect, false, default, default));
        Bind(creature.SlowResistance, value =>
            Toggle(nameof(creature.SlowResistance), value != 0, EffectTypeEnum.Buff, StatType.StunResist));
        Bind(creature.ConsecutiveHealDebuff, value =>
            Toggle(nameof(creature.ConsecutiveHealDebuff), value != 0, EffectTypeEnum.Debuff, StatType.Heal));
        Bind(battle.CurrentEnrage, enrage => Toggle(
            nameof(battle.CurrentEnrage), enrage?.EffectType == RageEffectType.HealReduction, EffectTypeEnum.Debuff, StatType.Heal));
        Bind(creature.Alive, isAlive =>
        {
            if (!isAlive) Unbind();
            Owner.SetActive(isAlive);
        });
    }

    /// <param name="cause">
    /// The reason for the icon: a lasting effect, or the name of the property that has changed. The same reason later removes the icon.
    /// </param>
    private void Toggle(object cause, bool isShown, EffectTypeEnum effectType, StatType statType)
    {
        int index = icons.FindIndex(icon => icon.Cause == cause);
        if (index >= 0 && !isShown)
        {
            icons[index].Icon.Owner.Destroy();
            icons.RemoveAt(index);
        }
        else if (index < 0 && isShown)
        {
            TimedSkillView icon = timedSkillView.Clone();
            icon.Transform.MoveFirst();
            icon.Setup(effectType, statType);
            icons.Insert(0, (cause, (effectType, statType), icon));
        }

        ShowMostImportant();
    }

    private void ShowMostImportant()
    {
        int slots = icons.Count > Seats ? Seats - 1 : icons.Count;

        // Sort the icons by importance. A second icon of the same kind is the least informative, so it comes last.
        TimedSkillView[] ranked =
        [
            .. from kind in icons.GroupBy(icon => icon.Kind)
               from repeated in kind.Index()
               orderby repeated.Index, EffectKinds.WeightOf(kind.Key.Effect) descending
               select repeated.Item.Icon,
        ];
        foreach ((int rank, TimedSkillView icon) in ranked.Index()) icon.Owner.SetActive(rank < slots);
        others.Owner.SetActive(slots < icons.Count);
        others.Text = $"+{icons.Count - slots}";
    }
}
