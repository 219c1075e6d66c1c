namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>How a step or a path was judged.</summary>
internal enum Status
{
    /// <summary>No rule speaks of it.</summary>
    Undefined = 0,

    Valid = 1,
    Invalid = 2,

    /// <summary>It only leads back to where the walk has come from.</summary>
    Insignificant = 3,
}
