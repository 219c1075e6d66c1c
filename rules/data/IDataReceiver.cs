using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads and validates one table for <see cref="Stuff"/>.</summary>
public interface IDataReceiver : IValidatable
{
    string FileName { get; }

    /// <summary>Whether the table replaces another one with the same row type in an A/B test.</summary>
    bool IsAlternative { get; }

    Type RowType { get; }

    IReadOnlyList<BaseItem> Items { get; }

    /// <summary>The unreadable values, followed by the mistakes found by the last validation.</summary>
    IEnumerable<Fault> Faults { get; }

    Task ReceiveAsync(IStorage storage);
}
