namespace Brassfold.Cinderlot.Model.Avanpost;

/// <summary>Holds a squad against the roles that a mission asks for. Where a hero sits does not count.</summary>
public static class MissionRoles
{
    /// <summary>Whether each role is met. Named roles choose first, and "any" takes whoever is left.</summary>
    public static bool[] Match(IReadOnlyList<CharacterRoleEnum> required, IEnumerable<CharacterRoleEnum> squad)
    {
        List<CharacterRoleEnum> spare = [.. squad];
        bool[] met = new bool[required.Count];
        for (int i = 0; i < met.Length; i++)
            met[i] = required[i] is not (CharacterRoleEnum.None or CharacterRoleEnum.Any) && spare.Remove(required[i]);

        int left = spare.Count;
        for (int i = 0; i < met.Length; i++)
        {
            if (required[i] != CharacterRoleEnum.Any) continue;
            met[i] = left > 0;
            left--;
        }

        return met;
    }

    /// <summary>From 0 to 1; a mission that asks for nobody is content with any squad.</summary>
    public static float ShareMet(IReadOnlyList<CharacterRoleEnum> required, IEnumerable<CharacterRoleEnum> squad)
    {
        int asked = required.Count(role => role != CharacterRoleEnum.None);
        return asked == 0 ? 1 : (float)Match(required, squad).Count(met => met) / asked;
    }
}
