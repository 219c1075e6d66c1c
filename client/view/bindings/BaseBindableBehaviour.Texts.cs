namespace Brassfold.Common.View.Bindings;

// Texts are written when they can first be seen, and again in each new language: a window that is never opened costs nothing.
public abstract partial class BaseBindableBehaviour
{
    /// <summary>Runs <paramref name="refresh"/> before the view is next drawn, and when the language or a source has changed.</summary>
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

        // A view that another one's flush has made would stand without its words for a frame.
        if (!wasOpened) Stage.BeforeDrawing(CatchUp);

        void CatchUp()
        {
            if (!wasOpened && this.Exists() && ActiveAndEnabled) ApplyChanges();
        }
    }

    protected void BindText(TextLabel label, string key) => BindLocalized(() => label.Text = Localization.GetText(key));

    /// <summary>An empty key empties the label.</summary>
    protected void BindText(TextLabel label, IReadOnlyModelItem<string?> key) =>
        BindLocalized(() => label.Text = string.IsNullOrEmpty(key.Value) ? "" : Localization.GetText(key.Value), key);

    /// <summary>Gives a button its label, its action and the usual sounds, and an answer to a tap while it is locked.</summary>
    protected void BindButton(ButtonInfo button, string key, Action action, Action? disabledAction = null)
    {
        button.Setup(action, disabledAction, SoundManager);
        BindText(button.Label, key);
    }
}
