using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Quests;

/// <summary>Goods that changed hands in a talk, as cells.</summary>
public abstract class ItemsNoteViewModel(IChangedItemsQuestMenuNote note) : IItemsNoteViewModel
{
    public IReadOnlyList<ICellContentBaseViewModel> Items { get; } = [.. note.Items.Select(item => ItemViewModelFactory.Create(item))];

    public IReadOnlyList<ICurrencyCellContentViewModel> Currencies { get; } =
        [.. note.Currencies.Select(money => new CurrencyCellContentViewModel(money.Key, money.Value))];

    public IReadOnlyList<IResourceCellContentViewModel> Resources { get; } =
        [.. note.Resources.Select(stock => new ResourceCellContentViewModel(stock.Key, stock.Value, RarityEnum.None))];
}

/// <summary>What the player was given.</summary>
public sealed class AddedItemsNoteViewModel(IAddedItemsQuestMenuNote note) : ItemsNoteViewModel(note), IAddedItemsNoteViewModel;

/// <summary>What the player gave away.</summary>
public sealed class ConsumedItemsNoteViewModel(IConsumedItemsQuestMenuNote note) : ItemsNoteViewModel(note), IConsumedItemsNoteViewModel;
