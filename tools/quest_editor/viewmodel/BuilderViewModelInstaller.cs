/*
 * Tells the container which class stands behind each contract that the editor's views and
 * view-models request. `InstallBindings` covers the windows, tabs, canvas and inspector, then
 * hands over to `BindPanels` for the panels that edit a selected element. The aliases keep apart
 * classes that share a name: `SelectorViewModel` exists in the builder, inspector and context
 * namespaces.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;
using Inspector = Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;

namespace Brassfold.Cinderlot.ViewModel.Quests.Installers;

/// <summary>Registers the view-models of the quest editor.</summary>
public sealed class BuilderViewModelInstaller : Installer
{
    protected override void InstallBindings()
    {
        // Registered under its own class, so a consumer has to ask for `ReadingTime` itself.
        Bind<ReadingTime>().AsSelf();
        Bind<IMessageViewModel, MessageViewModel>();
        Bind<IGlobalBackViewModel, GlobalBackViewModel>();

        Bind<IContextViewModel, ContextViewModel>();
        // One registration answers to two contracts, so the class that lists quests is also
        // resolved where `ICreateQuestViewModel` is requested.
        Bind<SelectorViewModel>().As<ISelectorViewModel>().As<ICreateQuestViewModel>();
        Bind<IQuestTabsViewModel, TabsViewModel>();
        Bind<ISelectorTabVewModel, SelectorTabVewModel>();
        Bind<IMainMenuViewModel, MainMenuViewModel>();
        Bind<IEditorViewModel, EditorViewModel>();
        Bind<IValidationInfosViewModel, ValidationInfosViewModel>();
        // `UnsavedView` takes the concrete class in its `Initialize`, so an interface binding
        // alone would not satisfy it.
        Bind<UnsavedViewModel>().AsSelf();

        Bind<Inspector.ISelectorViewModel, Inspector.SelectorViewModel>();
        Bind<Inspector.IQuestViewModel, Inspector.QuestViewModel>();
        BindPanels();
    }

    /// <summary>Registers a view-model for each panel. It contains the selected element if the panel can edit it.</summary>
    private void BindPanels()
    {
        // The first four panels serve elements that are not nodes. `AsAllContracts` spares naming
        // each panel's interfaces here.
        Bind<Context.SelectorViewModel>().AsAllContracts();
        Bind<Context.QuestViewModel>().AsAllContracts();
        Bind<Context.TransitionViewModel>().AsAllContracts();
        Bind<Context.OptionViewModel>().AsAllContracts();
        // From here on there is one panel for each node type that `NodeFactory` can create. A new
        // node type needs an entry in both places.
        Bind<Context.RootNodeViewModel>().AsAllContracts();
        Bind<Context.ExitNodeViewModel>().AsAllContracts();
        Bind<Context.ElementaryNodeViewModel>().AsAllContracts();
        Bind<Context.MenuNodeViewModel>().AsAllContracts();
        Bind<Context.RandomNodeViewModel>().AsAllContracts();
        Bind<Context.AddItemsNodeViewModel>().AsAllContracts();
        Bind<Context.ConsumeItemsNodeViewModel>().AsAllContracts();
        Bind<Context.GiveItemsNodeViewModel>().AsAllContracts();
        Bind<Context.GiveBlueprintNodeViewModel>().AsAllContracts();
        Bind<Context.GiveOfferNodeViewModel>().AsAllContracts();
        Bind<Context.BattleNodeViewModel>().AsAllContracts();
        Bind<Context.BattleGenNodeViewModel>().AsAllContracts();
        Bind<Context.GotoLocationNodeViewModel>().AsAllContracts();
        Bind<Context.EnemyStatsNodeViewModel>().AsAllContracts();
        Bind<Context.ChangeHpNodeViewModel>().AsAllContracts();
        Bind<Context.AddSpawnNodeViewModel>().AsAllContracts();
        Bind<Context.RemoveSpawnNodeViewModel>().AsAllContracts();
        Bind<Context.ChangeQuestlogNodeViewModel>().AsAllContracts();
        Bind<Context.AddWorkersNodeViewModel>().AsAllContracts();
        Bind<Context.UnlockMissionsNodeViewModel>().AsAllContracts();
        Bind<Context.UnlockBuildingNodeViewModel>().AsAllContracts();
        Bind<Context.UnlockLocationNodeViewModel>().AsAllContracts();
        Bind<Context.NotificationNodeVewModel>().AsAllContracts();
    }
}
