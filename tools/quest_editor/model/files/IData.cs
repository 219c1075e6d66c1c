using Project = Data.Project;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Provides access to the file of a quest project. Reads and writes run one after the other.</summary>
public interface IData
{
    /// <summary>The project as last loaded from the file or saved to it. Null before the first load or save.</summary>
    IReadOnlyModelItem<Project?> Stored { get; }

    /// <summary>Saves the current project. If this fails, an error window opens and the old file is unchanged.</summary>
    void Save(IHolder modelManager);

    /// <summary>
    /// Returns the project from the file if another program has changed it, such as a second editor or a merge. Otherwise null.
    /// </summary>
    Project? ReadExternalChange();

    /// <summary>Replaces the project in the holder by the one from the file. If the file cannot be read, the holder is unchanged.</summary>
    Task LoadAsync(IHolder modelManager);
}
