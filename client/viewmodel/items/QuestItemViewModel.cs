using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IQuestItemViewModel : IItemViewModel, ICellContentQuantityViewModel;

/// <summary>A stack of quest items in a cell. The warehouse groups them by their category, such as books.</summary>
public class QuestItemViewModel(IQuestItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), IQuestItemViewModel
{
    private static readonly QuestItemEnum[] OrderedCategories =
        [QuestItemEnum.Consumables, QuestItemEnum.Books, QuestItemEnum.QuestItems, QuestItemEnum.None, QuestItemEnum.AutoConsumable];

    public override string IconSpritePath { get; } = Helper.GetInventoryIconPath(item.GraphicsKey);

    public override int GroupId { get; } = OrderedCategories.GetIndex(item.Category);
}
