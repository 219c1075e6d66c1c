using System.Collections;
using Cinderlot.ContentCompiler;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// A field that shows a stored value. What is typed is stored when the field is left or Return is pressed; what cannot be stored goes
/// back at once, and for a moment the field says why. Tab goes on to the panel's next field.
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

    /// <summary>What defines the keys that may stand here, as <see cref="KeyCatalogue"/> calls it; empty for any text.</summary>
    public string Keys { get; set; } = "";

    /// <summary>The list of keys that hangs from the field while somebody types.</summary>
    public KeyListView? KeyListTemplate { get; set; }

    /// <summary>The tag that hangs from the field, with a label for the reason.</summary>
    public RectTransform? ReasonTemplate { get; set; }

    /// <summary>Shows another value from now on.</summary>
    /// <param name="read">The text of the stored value.</param>
    /// <param name="store">Stores a text, or returns why it cannot.</param>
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

        // Leaving the field stores its text.
        bool isTaken = base.OnKey(stroke);
        if (next.Exists())
        {
            next.Select();
            next.GetInParents<ScrollView>()?.Reveal(next.RectTransform);
        }

        return isTaken;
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

        // Over a key that is whole already, the list would only hide what stands below.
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
            // A window has opened by itself, as that of a failed save does. The text counts once it is closed.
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

    /// <summary>At the window's right edge the tag begins further to the left, and at its foot it stands above the field.</summary>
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
