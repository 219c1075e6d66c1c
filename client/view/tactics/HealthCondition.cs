namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>Formats the health condition of a rule. 0.3 means at least 30 %, -0.3 means at most 30 %, and 0 means any health.</summary>
internal static class HealthCondition
{
    public static string Describe(float condition, ILocalization localization) => condition == 0
        ? localization.GetText("general_any")
        : $"{(condition < 0 ? "<" : ">")} {$"{MathF.Round(MathF.Abs(condition) * 100):0}%".Color(UIColors.Green)}";
}
