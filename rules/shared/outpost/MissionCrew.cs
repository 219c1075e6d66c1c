namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Compares a squad with the requirements of an outpost mission. The order of the heroes does not matter.</summary>
public static class MissionCrew
{
    /// <summary>
    /// The shares of the required roles that a squad should fill. For each share that the squad does not reach, the player gets one reward
    /// item fewer.
    /// </summary>
    private static readonly float[] CoverageSteps = [1f, 0.66f, 0.33f];

    /// <summary>Returns the power of a squad, rounded up. The server compares it with the power that the mission requires.</summary>
    public static decimal PowerOf(decimal sum) => Math.Ceiling(sum);

    /// <summary>
    /// Returns the power of a squad as the client displays it. If the squad is strong enough, the displayed power is never below the
    /// required one.
    /// </summary>
    public static decimal ShownPowerOf(decimal sum, decimal required) =>
        Math.Max(Math.Round(sum, MidpointRounding.AwayFromZero), PowerOf(sum) >= required ? required : 0);

    /// <summary>
    /// Returns for each required role whether a hero fills it. Heroes are first assigned to specific roles, then to "any".
    /// </summary>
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

    /// <summary>Returns the share of the required roles that the squad fills, from 0 to 1. Without required roles, this is 1.</summary>
    public static float ShareMet(IReadOnlyList<CharacterRoleEnum> required, IEnumerable<CharacterRoleEnum> crew)
    {
        int roles = required.Count(role => role != CharacterRoleEnum.None);
        return roles == 0 ? 1 : (float)Match(required, crew).Count(met => met) / roles;
    }

    /// <summary>
    /// Returns how many reward items the squad loses because it fills only this share of the required roles. The last items are lost first.
    /// </summary>
    public static int ItemsLost(float shareMet) => CoverageSteps.Count(step => shareMet < step);
}
