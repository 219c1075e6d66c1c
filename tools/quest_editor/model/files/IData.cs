using Project = Data.Project;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The file of a quest project. What is asked of it happens one after the other.</summary>
public interface IData
{
    /// <summary>The project as the file has it, last read or written. Null before the first time.</summary>
    IReadOnlyModelItem<Project?> Stored { get; }

    /// <summary>Writes the project as it is now. A failure opens the error window and leaves the old file as it was.</summary>
    void Save(IHolder modelManager);

    /// <summary>The project that another editor or a merge has put into the file since; null while it is as this editor left it.</summary>
    Project? ReadForeign();

    /// <summary>Replaces what the holder has by the file's project. One that cannot be read leaves the holder as it is.</summary>
    Task LoadAsync(IHolder modelManager);
}
