using System.Text.RegularExpressions;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// Validates event names and localization keys. Also returns the comparison operators that a condition can use for each type of event.
/// </summary>
public static partial class Helper
{
    private static readonly ConditionTypeEnum[] DefaultCondition = [ConditionTypeEnum.True];
    private static readonly ConditionTypeEnum[] BoolConditions = [ConditionTypeEnum.True, ConditionTypeEnum.False];
    private static readonly ConditionTypeEnum[] NumericConditions =
    [
        ConditionTypeEnum.Equal,
        ConditionTypeEnum.NonEqual,
        ConditionTypeEnum.More,
        ConditionTypeEnum.MoreOrEqual,
        ConditionTypeEnum.Less,
        ConditionTypeEnum.LessOrEqual,
    ];

    /// <summary>
    /// Returns the comparisons that conditions can use for this type of event. The first one is the default for new conditions.
    /// </summary>
    public static IReadOnlyList<ConditionTypeEnum> GetAvailableConditions(EventTypeEnum eventParameterType) => eventParameterType switch
    {
        EventTypeEnum.Bool => BoolConditions,
        EventTypeEnum.Int or EventTypeEnum.Float => NumericConditions,
        _ => DefaultCondition,
    };

    /// <summary>
    /// Returns whether the name contains at least one lower-case letter, digit or underscore. It may also contain any other characters.
    /// </summary>
    public static bool IsEventNameValid(string name)
    {
        Check(name);
        return EventName().IsMatch(name);
    }

    public static bool IsLocalizationKeyValid(string name)
    {
        Check(name);
        return LocalizationKey().IsMatch(name);
    }

    public static string GetConditionTypeString(ConditionTypeEnum conditionType) => conditionType switch
    {
        ConditionTypeEnum.True => "true",
        ConditionTypeEnum.False => "false",
        ConditionTypeEnum.Equal => "=",
        ConditionTypeEnum.NonEqual => "not",
        ConditionTypeEnum.More => ">",
        ConditionTypeEnum.MoreOrEqual => ">=",
        ConditionTypeEnum.Less => "<",
        ConditionTypeEnum.LessOrEqual => "<=",
    };

    private static void Check(string name)
    {
        if (string.IsNullOrEmpty(name)) throw new ArgumentNullException(nameof(name));
    }

    [GeneratedRegex("[a-z0-9_]+")]
    private static partial Regex EventName();

    [GeneratedRegex(@"^[a-zA-Z]+[a-zA-Z0-9_]+\z")]
    private static partial Regex LocalizationKey();
}
