namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The result of checking a step or a path.</summary>
internal enum Status
{
    /// <summary>There is no result, for example because no rule matches.</summary>
    Undefined = 0,

    Valid = 1,
    Invalid = 2,

    /// <summary>
    /// The path leads back to its own earlier steps, or to another path with this result. This neither fulfils nor violates a rule.
    /// </summary>
    Insignificant = 3,
}
