using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Compares a value of the player with the target value of a condition.</summary>
public delegate bool Predicate(float target, float value);

/// <summary>The comparisons that a condition can use.</summary>
public static class Predicates
{
    public static Predicate True { get; } = (_, value) => value != 0;
    public static Predicate False { get; } = (_, value) => value == 0;
    public static Predicate Equal { get; } = (target, value) => value == target;
    public static Predicate NonEqual { get; } = (target, value) => value != target;
    public static Predicate More { get; } = (target, value) => value > target;
    public static Predicate MoreOrEqual { get; } = (target, value) => value >= target;
    public static Predicate Less { get; } = (target, value) => value < target;
    public static Predicate LessOrEqual { get; } = (target, value) => value <= target;

    private static readonly Dictionary<Predicate, string> Signs =
        new() { [Equal] = "=", [NonEqual] = "!=", [More] = ">", [MoreOrEqual] = ">=", [Less] = "<", [LessOrEqual] = "<=" };

    public static Predicate Of(ConditionTypeEnum type) => type.OrThrow(_ => new NotSupportedException()) switch
    {
        ConditionTypeEnum.True => True,
        ConditionTypeEnum.False => False,
        ConditionTypeEnum.Equal => Equal,
        ConditionTypeEnum.NonEqual => NonEqual,
        ConditionTypeEnum.More => More,
        ConditionTypeEnum.MoreOrEqual => MoreOrEqual,
        ConditionTypeEnum.Less => Less,
        ConditionTypeEnum.LessOrEqual => LessOrEqual,
    };

    /// <summary>Describes the comparison for the log.</summary>
    public static string Describe(Predicate predicate, float target) =>
        predicate == True ? "is set"
        : predicate == False ? "is not set"
        : FormattableString.Invariant($"{Signs.GetValueOrDefault(predicate, "against")} {target}");
}
