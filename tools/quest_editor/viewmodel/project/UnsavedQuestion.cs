namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>The action that needs a confirmation, because it would discard changes, delete a quest or lock nodes permanently.</summary>
public enum UnsavedQuestion
{
    Leave,
    Load,

    /// <summary>Overwrite changes that another program has made to the files.</summary>
    Overwrite,

    /// <summary>Delete a quest with all its nodes.</summary>
    Delete,

    /// <summary>Lock the nodes at which players can wait in the game.</summary>
    Release,
}
