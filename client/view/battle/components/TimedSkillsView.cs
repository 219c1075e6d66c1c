using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The signs of all that lies on a creature, the newest first. Those that do not fit become three dots.</summary>
public sealed class TimedSkillsView : FightCreatureViewComponent
{
    private const int MostSigns = 3;

    private readonly List<(object Cause, TimedSkillView Sign)> signs = [];

    private TimedSkillView timedSkillView = null!;
    private SceneObject dots = null!;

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

    /// <param name="cause">An effect or the name of a value, which has one sign at most.</param>
    private void Toggle(object cause, bool isShown, EffectTypeEnum effectType, StatType statType)
    {
        int place = signs.FindIndex(sign => sign.Cause == cause);
        if (place >= 0 && !isShown)
        {
            signs[place].Sign.Owner.Destroy();
            signs.RemoveAt(place);
        }
        else if (place < 0 && isShown)
        {
            TimedSkillView sign = timedSkillView.Clone();
            sign.Transform.MoveFirst();
            sign.Setup(effectType, statType);
            signs.Insert(0, (cause, sign));
        }

        for (int i = 0; i < signs.Count; i++) signs[i].Sign.Owner.SetActive(i < MostSigns);
        dots.SetActive(signs.Count > MostSigns);
    }
}
