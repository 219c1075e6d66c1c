using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>Base class for notes that items, money or resources were given or taken in a dialogue.</summary>
public abstract class ItemsNoteViewModel(IChangedItemsQuestMenuNote note) : IItemsNoteViewModel
{
    public IReadOnlyList<ICellContentBaseViewModel> Items { get; } = [.. note.Items.Select(item => ItemViewModelFactory.Create(item))];

    public IReadOnlyList<ICurrencyCellContentViewModel> Currencies { get; } =
        [.. note.Currencies.Select(money => new CurrencyCellContentViewModel(money.Key, money.Value))];

    public IReadOnlyList<IResourceCellContentViewModel> Resources { get; } =
        [.. note.Resources.Select(stock => new ResourceCellContentViewModel(stock.Key, stock.Value, RarityEnum.None))];
}

/// <summary>View-model of a note that the player has received something.</summary>
public sealed class AddedItemsNoteViewModel(IAddedItemsQuestMenuNote note) : ItemsNoteViewModel(note), IAddedItemsNoteViewModel;

/// <summary>View-model of a note that the player has given something away.</summary>
public sealed class ConsumedItemsNoteViewModel(IConsumedItemsQuestMenuNote note) : ItemsNoteViewModel(note), IConsumedItemsNoteViewModel;
