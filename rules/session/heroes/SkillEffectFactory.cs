namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates an effect of a skill from its table row.</summary>
public static class SkillEffectFactory
{
    /// <summary>Returns the effect with this key, or null if the key is empty.</summary>
    public static SkillEffect? Create(string? key, IStuff stuff)
    {
        if (string.IsNullOrEmpty(key)) return null;

        StuffSkillEffect row = stuff.Get<StuffSkillEffect>().Find(key)
            ?? throw new ArgumentException($"Key {key} not found in StuffSkillEffect");
        var amount = new SkillEffectParams(row.WeaponPowerMulti, row.AmountParam, row.AmountMulti, row.AmountBase);
        var length = new SkillEffectParams(weaponPowerMulti: 0, row.LengthParam, row.LengthMulti, row.LengthBase);
        return new SkillEffect(
            key, row.PersonalEffectVFX, skillTarget: row.TargetType, row.TargetAmount, row.EffectType, row.DamageType, row.HitChance,
            row.CritChance, amount, length, row.ReleaseTime, row.HitChanceMath);
    }
}
