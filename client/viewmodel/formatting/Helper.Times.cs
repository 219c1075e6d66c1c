namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    private static readonly string[] TimeKeys = ["time_d", "time_h", "time_m", "time_s"];

    /// <summary>What stands behind a number of days, hours, minutes and seconds, in some languages with a space before it.</summary>
    public static string[] GetTimeSymbols(ILocalization localization) =>
        [.. TimeKeys.Select(key => localization.GetText("time_unit", "", localization.GetText(key)))];

    /// <summary>The two largest units of a duration: 1d 3h.</summary>
    public static string GetTimeText(string[] symbols, TimeSpan time, bool trimSecondValueIfZero = false)
    {
        int[] values = [time.Days, time.Hours, time.Minutes, time.Seconds];
        int first = Array.FindIndex(values, 0, 3, value => value >= 1);
        if (first < 0) return $"{time.Seconds}{symbols[3]}";

        string text = $"{values[first]}{symbols[first]}";
        return trimSecondValueIfZero && values[first + 1] == 0 ? text : $"{text} {values[first + 1]}{symbols[first + 1]}";
    }

    /// <summary>What stands behind a number of battle turns. Some languages have a word of their own from five on.</summary>
    public static string GetTurnsText(ILocalization localization, decimal turns) => localization.GetText(turns switch
    {
        < 2 => "combat_turn",
        < 5 => "combat_turns",
        _ => "combat_turns_many",
    });

    /// <summary>A moment in UTC as the clock on the player's wall shows it.</summary>
    public static string GetLocalTimeText(DateTime utc, TimeProvider clock) =>
        $"{TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), clock.LocalTimeZone):t}";

    /// <summary>A duration as a clock, in digits of equal width so that it does not tremble while it runs.</summary>
    public static string GetTimeText(TimeSpan time, string prefix = "", string postfix = "")
    {
        string clock = time switch
        {
            { Days: >= 1 } => $"{Digits(time.Days)}.{Digits(time.Hours)}:{Digits(time.Minutes)}",
            { Hours: >= 1 } => $"{Digits(time.Hours)}:{Digits(time.Minutes)}:{Digits(time.Seconds)}",
            _ => $"{Digits(time.Minutes)}:{Digits(time.Seconds)}",
        };
        return prefix + clock + postfix;

        static string Digits(int value) => $"<mspace=0.55em>{value:00}</mspace>";
    }
}
