namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>The possible versions of stored player records.</summary>
public static class SavedVersions
{
    /// <summary>No record format has this version number. Some records of version 20 were saved with this number by mistake.</summary>
    public const int NeverUsed = 21;

    public static IEnumerable<int> All { get; } =
        [.. Enumerable.Range(0, Lib.MessagesExtentions.GetMessageVersion(typeof(SavedPlayer)) + 1).Where(version => version != NeverUsed)];
}
