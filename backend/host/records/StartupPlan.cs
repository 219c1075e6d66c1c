namespace Cinderlot.Host.Records;

/// <summary>What the host does with the main database file and its copy before it opens them.</summary>
internal enum StartupPlan
{
    /// <summary>Neither file exists yet, so a new database is created.</summary>
    CreateNew,

    /// <summary>Both files are complete.</summary>
    KeepBoth,

    /// <summary>The main file is complete. The copy cannot be used and is created again.</summary>
    RecreateCopy,

    /// <summary>
    /// The copy belongs to an earlier database that the operator has replaced. It is renamed, so that the operator can restore it.
    /// </summary>
    QuarantineCopy,

    /// <summary>The main file is missing, damaged or outdated and is replaced by the copy.</summary>
    UseCopy,

    /// <summary>
    /// Like <see cref="UseCopy"/>, but without damage: the host was killed while it opened or closed the main file, and only the journal
    /// is missing.
    /// </summary>
    UseEqualCopy,

    /// <summary>Neither file is complete, so the players' readable data is copied to a new database.</summary>
    Salvage,
}
