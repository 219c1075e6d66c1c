using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows a floating number for each health change of a creature, and a text for each hit that misses.</summary>
public sealed class ChangeHealthView : FightCreatureViewComponent
{
    private const float ScreenMargin = 16;
    private const float MinPosition = 60;
    private const float MaxPosition = 110;

    /// <summary>
    /// The heights at which numbers can appear, in UI units relative to the first number. Each new number uses the first free height, so
    /// that up to four numbers do not cover each other.
    /// </summary>
    private static readonly float[] Lines = [0, -90, 90, -180];

    private readonly List<FloatingNumber> numbers = [];

    private FloatingNumber loss = null!;
    private FloatingNumber criticalLoss = null!;
    private FloatingNumber critical = null!;
    private FloatingNumber gain = null!;
    private FloatingNumber delay = null!;
    private FloatingNumber miss = null!;
    private bool isCritical;
    private float height;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();

        // Do not cache the changes. Otherwise, several changes in one frame would show only one number.
        Bind(creature.DeltaHealth, OnDeltaHealthChanged, cached: false, invokeOnStart: false);
        creature.CriticalDamage += MarkAsCritical;

        Bind(creature.ParticlesTrigger, OnEffectApplied, cached: false, invokeOnStart: false);
        creature.MissedDamage += ShowMiss;
        OnUnbind(() => creature.CriticalDamage -= MarkAsCritical);
        OnUnbind(() => creature.MissedDamage -= ShowMiss);
        Bind(creature.Alive, isAlive =>
        {
            if (!isAlive) Unbind();
        });
    }

    private void MarkAsCritical() => isCritical = true;

    private void ShowMiss() => Show(miss, Localization.GetText("combat_message_miss"));

    private void OnDeltaHealthChanged(IHealthChangeInfoViewModel? change)
    {
        if (change?.Delta < 0)
            Show(isCritical ? criticalLoss : loss, $"{Math.Floor(change.Delta):0}", GetDamageIcon(change.DamageType));
        else if (change?.Delta > 0)
            Show(gain, $"+{Math.Floor(change.Delta):0}");

        if (change is IStunHealthChangeInfoViewModel stun)
            Show(delay, $"-{Math.Floor(stun.ExtraPointsSubtracted):0} {Localization.GetText("combat_ap")}");
        isCritical = false;
    }

    /// <summary>
    /// Marks a critical effect for which no number has appeared, such as poison or, in green, a buff. Called after the health has changed.
    /// </summary>
    private void OnEffectApplied(IEffectTriggerInfo? effect)
    {
        if (isCritical && effect?.Data.SkillEffectValue is { } value and not 0) Show(value > 0 ? gain : critical, "×2");
        isCritical = false;
    }

    private static Sprite? GetDamageIcon(StatType damage) =>
        damage is StatType.PhysicalDamage or StatType.ThermicalDamage or StatType.ChemicalDamage
            ? Helper.GetSprite($"battle/blow_{damage.LowerName()}")
            : null;

    private void Show(FloatingNumber template, string text, Sprite? sprite = null)
    {
        FloatingNumber? number = numbers.Find(each => !each.Owner.Active && each.Owner.Name == template.Owner.Name);
        if (number is null)
        {
            number = template.Clone(active: false);
            numbers.Add(number);
        }

        number.Show(text, sprite);
        Place(number.RectTransform);
    }

    /// <summary>
    /// Puts the number near the creature, but not beyond the left or right edge of the screen. If no other number is visible, selects a
    /// random height. Otherwise, selects a height that no other number uses, if there is one.
    /// </summary>
    private void Place(RectTransform number)
    {
        RectTransform screen = GetInParents<Canvas>()!.Root.RectTransform;
        float middle = screen.PointToLocal(Transform.Position).X;
        float space = (screen.Rect.Width - number.Rect.Width) / 2 - ScreenMargin;
        float aside = Math.Clamp(middle, -space, space) - middle;

        RectTransform[] others =
            [.. numbers.Select(each => each.RectTransform).Where(each => each.Owner.Active && each != number)];
        if (others.Length == 0) height = float.Lerp(MinPosition, MaxPosition, System.Random.Shared.NextSingle());
        float line = Array.Find(Lines, line => !others.Any(other => Math.Abs(other.AnchoredPosition.Y - height - line) < 1));
        number.AnchoredPosition = new(aside, height + line);
    }
}
