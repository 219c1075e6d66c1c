namespace Brassfold.Common.View.Bindings;

// This part of the class sets the texts of labels. It does so when they first become visible, and again after a change of the language, so
// that a window that is never opened needs no time for its texts.
public abstract partial class BaseBindableBehaviour
{
    /// <summary>Runs <paramref name="refresh"/> when the view is visible, and again when the language or a source has changed.</summary>
    protected void BindLocalized(Action refresh, params IReadOnlyModelItem[] sources)
    {
        IReadOnlyModelItem language = Localization.Language;
        Action notify = Follow(language, refresh, refresh, cached: true);
        foreach (IReadOnlyModelItem source in sources)
        {
            source.Bind(notify);
            OnUnbind(() => source.Unbind(notify));
        }

        notify();

        // Set the texts of a new view in this frame, even if the view was created while another view applies its changes.
        if (!wasOpened) Stage.BeforeDrawing(ApplyPendingChanges);

        void ApplyPendingChanges()
        {
            if (!wasOpened && this.Exists() && ActiveAndEnabled) ApplyChanges();
        }
    }

    protected void BindText(TextLabel label, string key) => BindLocalized(() => label.Text = Localization.GetText(key));

    /// <summary>Binds a label to a text key that can change. An empty key clears the label.</summary>
    protected void BindText(TextLabel label, IReadOnlyModelItem<string?> key) =>
        BindLocalized(() => label.Text = string.IsNullOrEmpty(key.Value) ? "" : Localization.GetText(key.Value), key);

    /// <summary>
    /// Sets the label, the action and the default sounds of a button. <paramref name="disabledAction"/> runs if the player clicks the
    /// disabled button.
    /// </summary>
    protected void BindButton(ButtonInfo button, string key, Action action, Action? disabledAction = null)
    {
        button.Setup(action, disabledAction, SoundManager);
        BindText(button.Label, key);
    }
}
