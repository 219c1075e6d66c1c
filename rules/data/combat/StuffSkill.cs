namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A skill of heroes or monsters.</summary>
public sealed class StuffSkill : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The keys of its effects. The secondary one is empty or absent when there is none.</summary>
    [DataDictValues("Effect")]
    public IReadOnlyDictionary<SkillEffectEnum, string> Effects { get; init; } = new Dictionary<SkillEffectEnum, string>();

    /// <summary>In action points, before the creature's own speed counts.</summary>
    public decimal ActionCost { get; init; }

    public string SkillVFX { get; init; } = "";
    public string SkillIcon { get; init; } = "";

    /// <summary>When the secondary effect is tried: on those hit by the main one, always, or if the main one has hit anybody.</summary>
    public SecondEffectTrigger SecondEffectTrigger { get; init; }
}
