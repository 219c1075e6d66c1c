/*
 * Follows the selected dialogue option and points two key fields and two condition lists at it.
 * Each selection change first ends the bindings to the previous option, then either hides the
 * panel or connects everything to the new one. The fields write through the option's setters, and
 * its key bindings refresh them.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits the keys and conditions of the selected dialogue option.</summary>
public sealed class OptionView : BaseBindableBehaviour
{
    private readonly BindingGroup shown = new();

    private FieldView longKeyInput = null!, shortKeyInput = null!;
    private RowsView availabilityConditions = null!, visibilityConditions = null!;
    private ConditionView availabilityProto = null!, visibilityProto = null!;

    [Inject]
    public void Initialize(Context.IOptionViewModel selection) => Bind(selection.CurrentContextT, Show, cached: false);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        shown.Dispose();
    }

    private void Show(IOptionViewModel? option)
    {
        // Only the key bindings live in this group. The condition lists hold their own and drop
        // them in Clear, which their Show also calls first.
        shown.Dispose();
        Get<Canvas>()!.Enabled = option is not null;
        if (option is null)
        {
            availabilityConditions.Clear();
            visibilityConditions.Clear();
            return;
        }

        Connect(longKeyInput, option.LongKey, option.SetLongKey, option);
        Connect(shortKeyInput, option.ShortKey, option.SetShortKey, option);
        availabilityConditions.Show(option.AvailabilityConditions, availabilityProto, (row, condition) => row.Initialize(condition));
        visibilityConditions.Show(option.VisibilityConditions, visibilityProto, (row, condition) => row.Initialize(condition));
    }

    private void Connect(FieldView field, IReadOnlyModelItem<string?> key, Action<string> store, IOptionViewModel option)
    {
        // A null key is edited as empty text, and the rule accepts any text, so the key is stored
        // without a format check.
        field.Edit(() => key.Value ?? "", text => FieldRule.Anything.Apply(text, store, option));
        shown.Follow(key, _ => field.ShowValue());
    }
}
