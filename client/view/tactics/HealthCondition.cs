namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>How healthy a rule wants its target: 0.3 is more than 30 %, -0.3 less than that, and 0 is anybody.</summary>
internal static class HealthCondition
{
    public static string Describe(float condition, ILocalization localization) => condition == 0
        ? localization.GetText("general_any")
        : $"{(condition < 0 ? "<" : ">")} {$"{MathF.Round(MathF.Abs(condition) * 100):0}%".Color(UIColors.Green)}";
}
