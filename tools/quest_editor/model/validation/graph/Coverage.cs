namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Specifies how many paths must satisfy the rules.</summary>
internal enum Coverage
{
    Any = 0,
    All = 1,
    Not = 2,
}
