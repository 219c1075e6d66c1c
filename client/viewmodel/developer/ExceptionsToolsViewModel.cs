using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Common.Model.Logging;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface IExceptionsToolsViewModel : IToolViewModel
{
    IReadOnlyList<ToolAction> Actions { get; }

    /// <summary>The latest actions of components such as the connection, one per line.</summary>
    string Calls { get; }

    IReadOnlyModelItem<bool> CanSend { get; }

    /// <summary>Opens the game's test scene. This is possible only in town.</summary>
    void Send();
}

/// <summary>View-model of the developer panel with actions for testers, such as triggering an error.</summary>
public sealed class ExceptionsToolsViewModel(IExceptionsToolsModel model)
    : ToolViewModel(model, "Failures", "Preparing..."), IExceptionsToolsViewModel
{
    public IReadOnlyList<ToolAction> Actions => model.Actions;

    public string Calls => string.Join('\n', PluginStatusLogger.GetCurrentLogs());

    public IReadOnlyModelItem<bool> CanSend => model.CanOpenTestScene;

    public void Send() => model.OpenTestScene();

    protected override void OnReady() => SetStatus("Ready...");
}
