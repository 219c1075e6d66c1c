namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Declares the models and states of the quest editor.</summary>
public sealed class BuilderModelInstaller : StateInstaller
{
    protected override void InstallBindings()
    {
        InstallStates();
        Bind<SoundManager>().AsAllContracts();
        Bind<Localization>().AsAllContracts().WithArgument("isDebug", true);
        Bind<IMessage, Message>();
        Bind<IMessageInfo, MessageInfo>();
        Bind<Data>().AsAllContracts();
        Bind<IHolder, Holder>().WithArgument("npcKeysFile", Path.Combine(AppContext.BaseDirectory, "StorageFiles", "NPCKeys.csv"));
        Bind<Selector>().AsAllContracts();
        Bind<IEditor, Editor>();
        Bind<ValidationInfosModel>().AsAllContracts();
        Bind<IValidationInfosWindowModel, ValidationInfosWindowModel>();
    }

    private void InstallStates()
    {
        Bind<BuilderStateMachine>().AsAllContracts();
        Bind<NestedStateMachine>().As<INestedStateMachine>().As<IReadOnlyNestedStateMachine>();
        Bind<IConnectionPendingState, ConnectionPendingState>();
        Bind<IConnectionExitState, ConnectionExitState>();
        Bind<PlaceWindows>().AsSelf();

        Bind<SelectorState>().AsSelf();
        Bind<ISelectorEntryState, SelectorEntryState>();
        Bind<EditorState>().AsSelf();
        Bind<IEditorEntryState, EditorEntryState>();

        BindWindow<ErrorState>().In<SelectorState>().In<EditorState>();
        BindWindow<UnsavedState>().In<SelectorState>().In<EditorState>();
        BindWindow<ServiceExitState>().In<SelectorState>().In<EditorState>();
        BindWindow<ValidationInfosState>().In<EditorState>();
    }
}
