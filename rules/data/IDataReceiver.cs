using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>What the registry sees of the reader of one table.</summary>
public interface IDataReceiver : IValidatable
{
    string FileName { get; }

    /// <summary>The table stands in for another of the same row type in an A/B test.</summary>
    bool IsAlternative { get; }

    Type RowType { get; }

    IReadOnlyList<BaseItem> Items { get; }

    /// <summary>The values that could not be read, then the findings of the last validation.</summary>
    IEnumerable<Fault> Faults { get; }

    Task ReceiveAsync(IStorage storage);
}
