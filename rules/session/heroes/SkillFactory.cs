namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Turns the skill keys that creatures carry into the skills that the battle rules run.</summary>
public static class SkillFactory
{
    public static bool Validate(IEnumerable<string> skills, IStuff stuff) => skills.All(stuff.Get<StuffSkill>().Has);

    public static List<Skill> Create(IEnumerable<string> skills, IStuff stuff) => [.. skills.Select(key => Create(key, stuff))];

    public static Skill Create(string key, IStuff stuff)
    {
        StuffSkill row = stuff.Get<StuffSkill>().Find(key)
            ?? throw new KeyNotFoundException($"Skill key {key} not found in table StuffSkill");

        // The tables are refused at loading when a skill has no main effect.
        SkillEffect main = SkillEffectFactory.Create(row.Effects[SkillEffectEnum.Main], stuff)!;
        SkillEffect? secondary = SkillEffectFactory.Create(row.Effects.GetValueOrDefault(SkillEffectEnum.Secondary), stuff);
        return new Skill(key, main, secondary, row.ActionCost, row.SkillVFX, row.SkillIcon, row.SecondEffectTrigger);
    }
}
