using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The signs of all that lies on a creature, the newest first. A crowd of them moves together, and gets three dots.</summary>
public sealed class TimedSkillsView : FightCreatureViewComponent
{
    private const int FewSigns = 3;

    private readonly List<(object Cause, TimedSkillView Sign)> signs = [];

    private TimedSkillView timedSkillView = null!;
    private RectTransform dots = null!;
    private float? spacing;

    /// <summary>How long the row may grow.</summary>
    public float Room { get; set; }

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

        dots.Owner.SetActive(signs.Count > FewSigns);
        MoveTogether();
    }

    private void MoveTogether()
    {
        StackLayout row = Get<StackLayout>()!;
        spacing ??= row.Spacing;
        Vector2 way = row is VerticalLayout ? Vector2.UnitY : Vector2.UnitX;
        float used = timedSkillView.RectTransform.Rect.Width * signs.Count;
        if (dots.Owner.Active) used += Vector2.Dot(dots.Rect.Size, way);
        row.Spacing = Math.Min(spacing.Value, (Room - used) / Math.Max(1, signs.Count - 1));

        // The last sign must not lie under them.
        dots.Shift = way * Math.Max(0, -row.Spacing);
    }
}
