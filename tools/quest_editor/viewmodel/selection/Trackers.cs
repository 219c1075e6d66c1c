namespace Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

// This file declares an interface and a class for each panel. The type argument is the element that must be selected to show the panel.

public interface INodeViewModel<T> : IContextMenuViewModel<T> where T : class;

public interface INodeWithEntitiesViewModel<T> : INodeViewModel<T> where T : class;

public interface ISelectorViewModel : IContextMenuViewModel<Builder.ISelectorViewModel>;

public interface IQuestViewModel : IContextMenuViewModel<IEditorViewModel>;

public interface ITransitionViewModel : IContextMenuViewModel<Builder.ITransitionViewModel>;

public interface IOptionViewModel : IContextMenuViewModel<Builder.IOptionViewModel>;

public interface IRootNodeViewModel : INodeViewModel<Builder.IRootNodeViewModel>;

public interface IExitNodeViewModel : INodeViewModel<Builder.IExitNodeViewModel>;

public interface IElementaryNodeViewModel : INodeViewModel<Builder.IElementaryNodeViewModel>;

public interface IMenuNodeViewModel : INodeViewModel<Builder.IMenuNodeViewModel>;

public interface IRandomNodeViewModel : INodeViewModel<Builder.IRandomNodeViewModel>;

public interface IAddItemsNodeViewModel : INodeWithEntitiesViewModel<Builder.IAddItemsNodeViewModel>;

public interface IConsumeItemsNodeViewModel : INodeWithEntitiesViewModel<Builder.IConsumeItemsNodeViewModel>;

public interface IGiveItemsNodeViewModel : INodeWithEntitiesViewModel<Builder.IGiveItemsNodeViewModel>;

public interface IGiveBlueprintNodeViewModel : INodeWithEntitiesViewModel<Builder.IGiveBlueprintNodeViewModel>;

public interface IGiveOfferNodeViewModel : INodeWithEntitiesViewModel<Builder.IGiveOfferNodeViewModel>;

public interface IBattleNodeViewModel : INodeViewModel<Builder.IBattleNodeViewModel>;

public interface IBattleGenNodeViewModel : INodeViewModel<Builder.IBattleGenNodeViewModel>;

public interface IGotoLocationNodeViewModel : INodeViewModel<Builder.IGotoLocationNodeViewModel>;

public interface IEnemyStatsNodeViewModel : INodeViewModel<Builder.IEnemyStatsNodeViewModel>;

public interface IChangeHpNodeViewModel : INodeViewModel<Builder.IChangeHpNodeViewModel>;

public interface IAddSpawnNodeViewModel : INodeViewModel<Builder.IAddSpawnNodeViewModel>;

public interface IRemoveSpawnNodeViewModel : INodeViewModel<Builder.IRemoveSpawnNodeViewModel>;

public interface IChangeQuestlogNodeViewModel : INodeViewModel<Builder.IChangeQuestlogNodeViewModel>;

public interface IAddWorkersNodeViewModel : INodeWithEntitiesViewModel<Builder.IAddWorkersNodeViewModel>;

public interface IUnlockMissionsNodeViewModel : INodeViewModel<Builder.IUnlockMissionsNodeViewModel>;

public interface IUnlockBuildingNodeViewModel : INodeViewModel<Builder.IUnlockBuildingNodeViewModel>;

public interface IUnlockLocationNodeViewModel : INodeViewModel<Builder.IUnlockLocationNodeViewModel>;

public interface INotificationNodeViewModel : INodeViewModel<Builder.INotificationNodeViewModel>;

public sealed class SelectorViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.ISelectorViewModel>(context), ISelectorViewModel;

public sealed class QuestViewModel(IContextViewModel context) : ContextMenuViewModel<IEditorViewModel>(context), IQuestViewModel;

public sealed class TransitionViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.ITransitionViewModel>(context), ITransitionViewModel;

public sealed class OptionViewModel(IContextViewModel context) : ContextMenuViewModel<Builder.IOptionViewModel>(context), IOptionViewModel;

public sealed class RootNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IRootNodeViewModel>(context), IRootNodeViewModel;

public sealed class ExitNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IExitNodeViewModel>(context), IExitNodeViewModel;

public sealed class ElementaryNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IElementaryNodeViewModel>(context), IElementaryNodeViewModel;

public sealed class MenuNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IMenuNodeViewModel>(context), IMenuNodeViewModel;

public sealed class RandomNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IRandomNodeViewModel>(context), IRandomNodeViewModel;

public sealed class AddItemsNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IAddItemsNodeViewModel>(context), IAddItemsNodeViewModel;

public sealed class ConsumeItemsNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IConsumeItemsNodeViewModel>(context), IConsumeItemsNodeViewModel;

public sealed class GiveItemsNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IGiveItemsNodeViewModel>(context), IGiveItemsNodeViewModel;

public sealed class GiveBlueprintNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IGiveBlueprintNodeViewModel>(context), IGiveBlueprintNodeViewModel;

public sealed class GiveOfferNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IGiveOfferNodeViewModel>(context), IGiveOfferNodeViewModel;

public sealed class BattleNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IBattleNodeViewModel>(context), IBattleNodeViewModel;

public sealed class BattleGenNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IBattleGenNodeViewModel>(context), IBattleGenNodeViewModel;

public sealed class GotoLocationNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IGotoLocationNodeViewModel>(context), IGotoLocationNodeViewModel;

public sealed class EnemyStatsNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IEnemyStatsNodeViewModel>(context), IEnemyStatsNodeViewModel;

public sealed class ChangeHpNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IChangeHpNodeViewModel>(context), IChangeHpNodeViewModel;

public sealed class AddSpawnNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IAddSpawnNodeViewModel>(context), IAddSpawnNodeViewModel;

public sealed class RemoveSpawnNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IRemoveSpawnNodeViewModel>(context), IRemoveSpawnNodeViewModel;

public sealed class ChangeQuestlogNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IChangeQuestlogNodeViewModel>(context), IChangeQuestlogNodeViewModel;

public sealed class AddWorkersNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IAddWorkersNodeViewModel>(context), IAddWorkersNodeViewModel;

public sealed class UnlockMissionsNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IUnlockMissionsNodeViewModel>(context), IUnlockMissionsNodeViewModel;

public sealed class UnlockBuildingNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IUnlockBuildingNodeViewModel>(context), IUnlockBuildingNodeViewModel;

public sealed class UnlockLocationNodeViewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.IUnlockLocationNodeViewModel>(context), IUnlockLocationNodeViewModel;

public sealed class NotificationNodeVewModel(IContextViewModel context)
    : ContextMenuViewModel<Builder.INotificationNodeViewModel>(context), INotificationNodeViewModel;
