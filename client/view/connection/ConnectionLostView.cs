namespace Brassfold.Cinderlot.View;

/// <summary>Says why the connection is gone, and offers to try again.</summary>
public sealed class ConnectionLostView : DefaultView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo reconnectButton = null!;
    private SceneObject backdrop = null!;

    [Inject]
    public void Initialize(IConnectionLostViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindButton(reconnectButton, "connection_lost_reconnect", viewModel.Reconnect);
        BindLocalized(() => Show(viewModel.TitleText.Value, viewModel.MessageText.Value), viewModel.TitleText, viewModel.MessageText);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);

        // A load that has failed leaves no place for the window to lie over.
        backdrop.SetActive(Stage.Scenes.Loaded.All(scene => scene.Name == SceneManager.COMMON_SCENE_NAME));
    }

    private void Show(string titleKey, string text)
    {
        title.Text = Localization.GetText(titleKey == "" ? "connection_lost_title" : titleKey);

        // "#key#" stands for a text that was not loaded yet when the failure was put into words.
        message.Text = text switch
        {
            "" => Localization.GetText("connection_lost_message"),
            ['#', .., '#'] => Localization.GetText(text.Trim('#')),
            _ => text,
        };
    }
}
