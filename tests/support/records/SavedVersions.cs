namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>The versions that a stored record can have.</summary>
public static class SavedVersions
{
    /// <summary>This number was given to records of version 20 for some days. It is never used again, so the next is 22.</summary>
    public const int NeverUsed = 21;

    public static IEnumerable<int> All { get; } =
        [.. Enumerable.Range(0, Lib.MessagesExtentions.GetMessageVersion(typeof(SavedPlayer)) + 1).Where(version => version != NeverUsed)];
}
