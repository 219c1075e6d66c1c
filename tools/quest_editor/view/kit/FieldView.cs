using System.Collections;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// A field that shows a stored value. What is typed is stored when the field is left or Return is pressed; what cannot be stored goes
/// back at once, and for a moment the field says why.
/// </summary>
public sealed class FieldView : InputField
{
    private const float ReasonSeconds = 3;
    private const float WidestReason = 320;

    private Func<string> read = () => "";
    private Func<string, string?>? store;
    private Routine? showing;
    private RectTransform? reason;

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
        OnFocusLost.Add(Commit);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        HideReason();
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
            Stage.BeforeDrawing(KeepReasonInWindow);
        }

        yield return new WaitSeconds(ReasonSeconds);
        HideReason();
    }

    /// <summary>At the window's right edge the tag begins further to the left, and at its foot it stands above the field.</summary>
    private void KeepReasonInWindow()
    {
        if (reason is null || GetInParents<Canvas>()?.Root is not { } screen) return;
        Rect tag = reason.RectIn(screen.Transform);
        Rect window = screen.RectTransform.Rect;
        reason.AnchoredPosition += new Vector2(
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
