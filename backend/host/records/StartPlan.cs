namespace Cinderlot.Host.Records;

/// <summary>How the records go on from the two files that a start finds.</summary>
internal enum StartPlan
{
    /// <summary>There are none yet.</summary>
    Begin,

    /// <summary>Both files have everything.</summary>
    KeepBoth,

    /// <summary>The copy lacks something, and is made anew.</summary>
    RenewCopy,

    /// <summary>The copy is another town's, and somebody may want it back.</summary>
    PutCopyAside,

    /// <summary>The records are gone or damaged, or lack what the copy has.</summary>
    TakeCopy,

    /// <summary>They were only being opened or closed when the host was killed: nothing is damaged, but the copy surely has all.</summary>
    TakeEqualCopy,

    /// <summary>Neither file is whole.</summary>
    Gather,
}
