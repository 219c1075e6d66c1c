namespace Brassfold.Cinderlot.Model;

/// <summary>The role of a creature in its squad, such as healer or defender. Missions and AI rules can require a role.</summary>
public enum CharacterRoleEnum
{
    None = 0,
    Any = 1,
    SingleDamage = 2,
    AoeDamage = 3,
    Healer = 4,
    Defender = 5,
    Support = 6,
    Boss = 7,
}
