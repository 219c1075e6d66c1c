namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>What the designer was about to do when work would have been lost.</summary>
public enum UnsavedQuestion
{
    Leave,
    Load,

    /// <summary>Save over what others have put into the files. Here it is their work that would be lost.</summary>
    Overwrite,
}
