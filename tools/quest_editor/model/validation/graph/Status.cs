namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The result of checking a step or a path.</summary>
internal enum Status
{
    /// <summary>No rule matches.</summary>
    Undefined = 0,

    Valid = 1,
    Invalid = 2,

    /// <summary>The path only leads back to steps that have already been checked, so it neither fulfils nor violates a rule.</summary>
    Insignificant = 3,
}
