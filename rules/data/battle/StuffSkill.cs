namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A skill of heroes or monsters, with its cost and the keys of its effects.</summary>
public sealed class StuffSkill : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The keys of the skill's effects. If the skill has no secondary effect, its key is empty or missing.</summary>
    [DataDictValues("Effect")]
    public IReadOnlyDictionary<SkillEffectEnum, string> Effects { get; init; } = new Dictionary<SkillEffectEnum, string>();

    /// <summary>
    /// The action points that the skill costs, before the creature's speed is applied. Without a cost, the creature would also get the next
    /// turn. A monster that heals itself in this way would never let the player finish the battle.
    /// </summary>
    [Within(1, MayBeNegative = true)]
    public decimal ActionCost { get; init; }

    public string SkillVFX { get; init; } = "";
    public string SkillIcon { get; init; } = "";

    /// <summary>
    /// Defines when the secondary effect is tried: always, only on the targets that the main effect has hit, or only if the main effect has
    /// hit at least one target.
    /// </summary>
    public SecondEffectTrigger SecondEffectTrigger { get; init; }
}
