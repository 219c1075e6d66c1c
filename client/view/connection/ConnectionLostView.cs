namespace Brassfold.Cinderlot.View;

/// <summary>Shows why the connection was lost, and offers to reconnect.</summary>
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

        // If loading has failed, no scene is visible behind this window, so show a backdrop.
        backdrop.SetActive(Stage.Scenes.Loaded.All(scene => scene.Name == SceneManager.COMMON_SCENE_NAME));
    }

    private void Show(string titleKey, string text)
    {
        title.Text = Localization.GetText(titleKey == "" ? "connection_lost_title" : titleKey);

        // A text such as "#key#" contains only the key of the message, because its translation was not loaded when the text was created.
        message.Text = text switch
        {
            "" => Localization.GetText("connection_lost_message"),
            ['#', .., '#'] => Localization.GetText(text.Trim('#')),
            _ => text,
        };
    }
}
