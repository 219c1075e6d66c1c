using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IHealthChangeInfoViewModel
{
    decimal Delta { get; }
    EffectTypeEnum EffectType { get; }
    StatType DamageType { get; }
}

public interface IStunHealthChangeInfoViewModel : IHealthChangeInfoViewModel
{
    decimal ExtraPointsSubtracted { get; }
}

/// <summary>
/// A change of health, shown as a floating number. This is not a record, because a second hit with the same damage would then be equal to
/// the first one, and would not be shown.
/// </summary>
public class HealthChangeInfoViewModel(IHealthChangeInfo change) : IHealthChangeInfoViewModel
{
    public decimal Delta => change.Delta;
    public EffectTypeEnum EffectType => change.EffectType;
    public StatType DamageType => change.DamageType;

    public static HealthChangeInfoViewModel? Of(IHealthChangeInfo? change) => change switch
    {
        null => null,
        IStunHealthChangeInfo stun => new StunHealthChangeInfoViewModel(stun),
        _ => new HealthChangeInfoViewModel(change),
    };
}

public sealed class StunHealthChangeInfoViewModel(IStunHealthChangeInfo stun)
    : HealthChangeInfoViewModel(stun), IStunHealthChangeInfoViewModel
{
    public decimal ExtraPointsSubtracted { get; } = stun.ExtraPointsSubtracted;
}
