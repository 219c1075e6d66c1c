using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Turns the skill keys that creatures carry into the skills that the battle rules run.</summary>
public static class SkillFactory
{
    // A skill never changes, so all creatures of all sessions share it.
    private static readonly ConditionalWeakTable<IStuff, ConcurrentDictionary<string, Skill>> Built = [];

    public static bool Validate(IEnumerable<string> skills, IStuff stuff) => skills.All(stuff.Get<StuffSkill>().Has);

    public static List<Skill> Create(IEnumerable<string> skills, IStuff stuff) => [.. skills.Select(key => Create(key, stuff))];

    public static Skill Create(string key, IStuff stuff) => Built.GetOrCreateValue(stuff).GetOrAdd(key, Build, stuff);

    private static Skill Build(string key, IStuff stuff)
    {
        StuffSkill row = stuff.Get<StuffSkill>().Find(key)
            ?? throw new KeyNotFoundException($"Skill key {key} not found in table StuffSkill");

        // The tables are refused at loading when a skill has no main effect.
        SkillEffect main = SkillEffectFactory.Create(row.Effects[SkillEffectEnum.Main], stuff)!;
        SkillEffect? secondary = SkillEffectFactory.Create(row.Effects.GetValueOrDefault(SkillEffectEnum.Secondary), stuff);
        return new Skill(key, main, secondary, row.ActionCost, row.SkillVFX, row.SkillIcon, row.SecondEffectTrigger);
    }
}
