using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates skills from their keys in the tables.</summary>
public static class SkillFactory
{
    // Skills never change, so all creatures in all sessions share them.
    private static readonly ConditionalWeakTable<IStuff, ConcurrentDictionary<string, Skill>> Built = [];

    public static bool Validate(IEnumerable<string> skills, IStuff stuff) => skills.All(stuff.Get<StuffSkill>().Has);

    public static List<Skill> Create(IEnumerable<string> skills, IStuff stuff) => [.. skills.Select(key => Create(key, stuff))];

    public static Skill Create(string key, IStuff stuff) => Built.GetOrCreateValue(stuff).GetOrAdd(key, Build, stuff);

    private static Skill Build(string key, IStuff stuff)
    {
        StuffSkill row = stuff.Get<StuffSkill>().Find(key)
            ?? throw new KeyNotFoundException($"Skill key {key} not found in table StuffSkill");

        // The build fails if the tables contain a skill without a main effect, so the main effect should never be null here.
        SkillEffect main = SkillEffectFactory.Create(row.Effects[SkillEffectEnum.Main], stuff)!;
        SkillEffect? secondary = SkillEffectFactory.Create(row.Effects.GetValueOrDefault(SkillEffectEnum.Secondary), stuff);
        return new Skill(key, main, secondary, row.ActionCost, row.SkillVFX, row.SkillIcon, row.SecondEffectTrigger);
    }
}
