namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>A screen that shows one quest in its corner.</summary>
public interface IFavouriteQuestViewModel
{
    IReadOnlyModelItem<IQuestLogItemViewModel?> FavoriteQuest { get; }

    void OnQuestClick();
}
