namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>The possible versions of stored player records.</summary>
public static class SavedVersions
{
    /// <summary>A withdrawn version. The host reads its records as version 20, and no later version may have this number.</summary>
    public const int Withdrawn = 21;

    public static IEnumerable<int> All { get; } =
        [.. Enumerable.Range(0, Lib.MessagesExtentions.GetMessageVersion(typeof(SavedPlayer)) + 1).Where(version => version != Withdrawn)];
}
