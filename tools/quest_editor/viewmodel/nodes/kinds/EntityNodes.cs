namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

// The node types in this file have the same fields. They differ in what the game does with these fields, and in the name of the command
// that adds an entry to the list.

public interface IAddItemsNodeViewModel : INodeWithEntitiesViewModel;

public interface IConsumeItemsNodeViewModel : INodeWithEntitiesViewModel;

public interface IGiveItemsNodeViewModel : INodeWithEntitiesViewModel;

public interface IGiveBlueprintNodeViewModel : INodeWithEntitiesViewModel;

public interface IGiveOfferNodeViewModel : INodeWithEntitiesViewModel;

public interface IAddWorkersNodeViewModel : INodeWithEntitiesViewModel;

public sealed class AddItemsNodeViewModel(Editing.IAddItemsNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add item"), IAddItemsNodeViewModel;

public sealed class ConsumeItemsNodeViewModel(Editing.IConsumeItemsNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add item"), IConsumeItemsNodeViewModel;

public sealed class GiveItemsNodeViewModel(Editing.IGiveItemsNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add item"), IGiveItemsNodeViewModel;

public sealed class GiveBlueprintNodeViewModel(Editing.IGiveBlueprintNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add blueprint"), IGiveBlueprintNodeViewModel;

public sealed class GiveOfferNodeViewModel(Editing.IGiveOfferNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add offer"), IGiveOfferNodeViewModel;

public sealed class AddWorkersNodeViewModel(Editing.IAddWorkersNode node, IEditorViewModel parent)
    : NodeWithEntitiesViewModel(node, parent, "Add group"), IAddWorkersNodeViewModel;
