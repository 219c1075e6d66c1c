namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    private static readonly string[] TimeKeys = ["time_d", "time_h", "time_m", "time_s"];

    /// <summary>
    /// Returns the units that follow a number of days, hours, minutes and seconds. Some languages have a space before them.
    /// </summary>
    public static string[] GetTimeSymbols(ILocalization localization) =>
        [.. TimeKeys.Select(key => localization.GetText("time_unit", "", localization.GetText(key)))];

    /// <summary>Formats a duration with its two largest units: 1d 3h.</summary>
    public static string GetTimeText(string[] symbols, TimeSpan time, bool trimSecondValueIfZero = false)
    {
        int[] values = [time.Days, time.Hours, time.Minutes, time.Seconds];
        int first = Array.FindIndex(values, 0, 3, value => value >= 1);
        if (first < 0) return $"{time.Seconds}{symbols[3]}";

        string text = $"{values[first]}{symbols[first]}";
        return trimSecondValueIfZero && values[first + 1] == 0 ? text : $"{text} {values[first + 1]}{symbols[first + 1]}";
    }

    /// <summary>
    /// Returns the word "turn" in the correct plural form for a number of battle turns. Some languages have another form for five or more.
    /// </summary>
    public static string GetTurnsText(ILocalization localization, decimal turns) => localization.GetText(turns switch
    {
        < 2 => "combat_turn",
        < 5 => "combat_turns",
        _ => "combat_turns_many",
    });

    /// <summary>Formats a time in UTC as local time.</summary>
    public static string GetLocalTimeText(DateTime utc, TimeProvider clock) =>
        $"{TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), clock.LocalTimeZone):t}";

    /// <summary>
    /// Formats a duration like 05:30 or 01:05:30. All digits have the same width, so that the text does not move when they change.
    /// </summary>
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
