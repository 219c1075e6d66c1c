namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>How many of the paths must keep the rules.</summary>
internal enum Coverage
{
    Any = 0,
    All = 1,
    Not = 2,
}
