namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Holds a crew against what a mission asks for. Where a hero sits does not count.</summary>
public static class MissionCrew
{
    /// <summary>For each of these shares of the roles that a crew does not reach, it loses one item.</summary>
    private static readonly float[] CoverageSteps = [1f, 0.66f, 0.33f];

    /// <summary>The power that counts: even a begun point is a whole one.</summary>
    public static decimal PowerOf(decimal sum) => Math.Ceiling(sum);

    /// <summary>Rounded like the heroes' own, but never short of what is required when the crew is strong enough.</summary>
    public static decimal ShownPowerOf(decimal sum, decimal required) =>
        Math.Max(Math.Round(sum, MidpointRounding.AwayFromZero), PowerOf(sum) >= required ? required : 0);

    /// <summary>Whether each role is met. Named roles choose first, and "any" takes whoever is left.</summary>
    public static bool[] Match(IReadOnlyList<CharacterRoleEnum> required, IEnumerable<CharacterRoleEnum> crew)
    {
        List<CharacterRoleEnum> spare = [.. crew];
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

    /// <summary>From 0 to 1; a mission that asks for nobody is content with any crew.</summary>
    public static float ShareMet(IReadOnlyList<CharacterRoleEnum> required, IEnumerable<CharacterRoleEnum> crew)
    {
        int asked = required.Count(role => role != CharacterRoleEnum.None);
        return asked == 0 ? 1 : (float)Match(required, crew).Count(met => met) / asked;
    }

    /// <summary>How many of a mission's items a crew does not bring home. The last one is the first to be lost.</summary>
    public static int ItemsLost(float shareMet) => CoverageSteps.Count(step => shareMet < step);
}
