namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>A screen that shows the followed quest in a corner.</summary>
public interface IFavouriteQuestViewModel
{
    IReadOnlyModelItem<IQuestLogItemViewModel?> FavoriteQuest { get; }

    void OnQuestClick();
}
