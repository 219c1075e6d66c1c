namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>What the designer was about to do when work would have been lost, or bound for good.</summary>
public enum UnsavedQuestion
{
    Leave,
    Load,

    /// <summary>Save over what others have put into the files. Here it is their work that would be lost.</summary>
    Overwrite,

    /// <summary>Delete a quest with all its nodes.</summary>
    Delete,

    /// <summary>Lock the nodes on which players may stand by now.</summary>
    Release,
}
