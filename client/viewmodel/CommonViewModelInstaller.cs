namespace Brassfold.Common.ViewModel;

/// <summary>Binds the view-models of messages, questions and loading screens.</summary>
public sealed class CommonViewModelInstaller : Installer
{
    protected override void InstallBindings()
    {
        Bind<IMessageViewModel, MessageViewModel>();
        Bind<IDialogueViewModel, DialogueViewModel>();
        Bind<ReadingTime>().AsSelf();
        Bind<ILoadingViewModel, LoadingViewModel>();
        Bind<INestedLoadingViewModel, NestedLoadingViewModel>();
        Bind<IMaintenanceMessageViewModel, MaintenanceMessageViewModel>();
        Bind<IMaintenanceUpcomingMessageViewModel, MaintenanceUpcomingMessageViewModel>();
    }
}
