namespace Cinderlot.Host.Records;

/// <summary>What a startup does with the two files that it finds, the records and their copy.</summary>
internal enum StartPlan
{
    /// <summary>Neither file exists yet.</summary>
    Begin,

    /// <summary>Both files have everything.</summary>
    KeepBoth,

    /// <summary>The copy lacks something, and is made anew.</summary>
    RenewCopy,

    /// <summary>The copy belongs to other records, which were replaced, and is kept in case somebody wants them back.</summary>
    PutCopyAside,

    /// <summary>The records are gone or damaged, or lack what the copy has.</summary>
    TakeCopy,

    /// <summary>
    /// Like <see cref="TakeCopy"/>, but no damage: the host was killed while it opened or closed the records, and only their journal is
    /// missing.
    /// </summary>
    TakeEqualCopy,

    /// <summary>Neither file is whole.</summary>
    Gather,
}
