namespace Brassfold.Common.ViewModel;

/// <summary>Declares the view-models of the windows that any part of the game may show.</summary>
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
