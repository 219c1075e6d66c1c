namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>A screen that shows one quest: in town the followed one, on the map one that continues in this location.</summary>
public interface IFavouriteQuestViewModel
{
    IReadOnlyModelItem<IQuestLogItemViewModel?> FavoriteQuest { get; }

    void OnQuestClick();
}
