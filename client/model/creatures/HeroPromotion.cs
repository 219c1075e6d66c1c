namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>The changes to a hero who has got a new class.</summary>
public sealed record HeroPromotion(
    string ClassKey, int MasterLevel, string ClassWeapon, IReadOnlyList<Skill> Skills, CharacterRoleEnum Role, int TalismanCount)
{
    public void ApplyTo(Hero hero)
    {
        hero.MasterLevelValue = MasterLevel;
        hero.Key = ClassKey;
        hero.HeroClassValue = ClassKey;
        hero.ClassWeapon = ClassWeapon;
        hero.SkillsValue = Skills;
        hero.RoleValue = Role;
        hero.TalismanCountValue = TalismanCount;
    }
}
