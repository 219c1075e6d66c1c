namespace Brassfold.Common.View;

/// <summary>Tells the mouse the name of a button without words: <c>LocalizedTooltip.key="settings"</c>.</summary>
public sealed class LocalizedTooltip : BaseBindableBehaviour
{
    public string Key { get; set; } = "";

    protected override void OnCreated() => BindLocalized(() => Get<Tooltip>()!.Text = Localization.GetText(Key));
}
