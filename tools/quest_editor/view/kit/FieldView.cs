using System.Collections;
using Cinderlot.ContentCompiler;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Edits a stored value. The text is stored when the field loses the focus or the user presses Return. If the text is invalid, the field
/// shows the old value again, with an error message for a few seconds. Tab moves to the next field of the panel.
/// </summary>
public sealed class FieldView : InputField
{
    private const float ReasonSeconds = 3;
    private const float WidestReason = 320;

    private Func<string> read = () => "";
    private Func<string, string?>? store;
    private Routine? showing;
    private RectTransform? reason;
    private KeyListView? keyList;

    /// <summary>
    /// The lists of keys that the field suggests, in the format of <see cref="KeyCatalogue"/>. Empty if there are no suggestions.
    /// </summary>
    public string Keys { get; set; } = "";

    /// <summary>The template for the list of matching keys, which is open while the user types.</summary>
    public KeyListView? KeyListTemplate { get; set; }

    /// <summary>The template for the error message below the field. It contains a label.</summary>
    public RectTransform? ReasonTemplate { get; set; }

    /// <summary>Connects the field to another value.</summary>
    /// <param name="read">Returns the text of the stored value.</param>
    /// <param name="store">Stores the text, or returns an error message.</param>
    public void Edit(Func<string> read, Func<string, string?> store)
    {
        HideReason();
        this.read = read;
        this.store = store;
        ShowValue();
    }

    public void ShowValue() => SetSilently(read());

    protected override void OnCreated()
    {
        base.OnCreated();
        OnFocusLost.Add(text =>
        {
            HideKeys();
            Commit(text);
        });
        OnValueChanged.Add(ShowKeys);
    }

    protected override bool OnKey(KeyStroke stroke)
    {
        if (stroke.Key is Key.Up or Key.Down && Keys != "")
        {
            if (keyList is null) ShowKeys(Text);
            keyList?.Mark(stroke.Key == Key.Up ? -1 : 1);
            return true;
        }

        if (stroke.Key is Key.Return or Key.Tab && keyList?.Marked is { } key) Text = key;
        FieldView? next = stroke.Key == Key.Tab ? FindNext(stroke.Shift ? -1 : 1) : null;

        // Handling the key can remove the focus from this field, which stores its text.
        bool isHandled = base.OnKey(stroke);
        if (next.Exists())
        {
            next.Select();
            next.GetInParents<ScrollView>()?.Reveal(next.RectTransform);
        }

        return isHandled;
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        HideReason();
    }

    private FieldView? FindNext(int step)
    {
        List<FieldView> fields = GetInParents<Canvas>()!.GetAllInChildren<FieldView>().FindAll(field => field.IsInteractable);
        return fields.Count > 1 ? fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count] : null;
    }

    private void ShowKeys(string text)
    {
        HideKeys();
        if (!IsFocused || Keys == "") return;

        string[] found = KeyListView.Find(Stage.Container.Resolve<KeyCatalogue>().Find(Keys), text);

        // If the text already is a complete key, the list would only cover other controls.
        if (found.Length == 0 || found.Contains(text)) return;

        keyList = KeyListTemplate?.Copy(Transform);
        keyList?.Show(found, Choose);
        Stage.BeforeDrawing(() => KeepInWindow(keyList?.RectTransform));
    }

    private void Choose(string key)
    {
        Text = key;
        Stage.Input.Focus = null;
    }

    private void HideKeys()
    {
        keyList?.Owner.Destroy();
        keyList = null;
    }

    private void Commit(string text)
    {
        if (store is null || text == read()) return;

        HideReason();
        if (IsGroupLocked)
        {
            // A window has opened by itself, for example after a failed save. Store the text when that window closes.
            showing = StartRoutine(CommitLater());
            return;
        }

        string? refusal = store(text);
        ShowValue();
        if (refusal is null) return;

        IsRefused = true;
        showing = StartRoutine(ShowReason(refusal));
    }

    private IEnumerator CommitLater()
    {
        while (IsGroupLocked) yield return null;
        Commit(Text);
    }

    private IEnumerator ShowReason(string text)
    {
        // The user may still be pressing another control, which the message could cover before the click.
        while (Stage.Input.Touches.Count > 0) yield return null;

        reason = ReasonTemplate?.Copy(Transform);
        if (reason?.GetInChildren<TextLabel>() is { } label)
        {
            label.Text = text;
            label.Owner.GetOrAdd<LayoutElement>().PreferredWidth = Math.Min(label.PreferredWidth, WidestReason);
            Stage.BeforeDrawing(() => KeepInWindow(reason));
        }

        yield return new WaitSeconds(ReasonSeconds);
        HideReason();
    }

    /// <summary>
    /// Keeps the list or message inside the window: it moves to the left at the right edge, and above the field at the bottom.
    /// </summary>
    private void KeepInWindow(RectTransform? hanging)
    {
        if (hanging is null || GetInParents<Canvas>()?.Root is not { } screen) return;
        Rect tag = hanging.RectIn(screen.Transform);
        Rect window = screen.RectTransform.Rect;
        hanging.AnchoredPosition += new Vector2(
            Math.Min(0, window.Max.X - 8 - tag.Max.X),
            tag.Min.Y < window.Min.Y ? RectTransform.Rect.Height + tag.Height : 0);
    }

    private void HideReason()
    {
        StopRoutine(showing);
        reason?.Owner.Destroy();
        reason = null;
        showing = null;
        IsRefused = false;
    }
}
