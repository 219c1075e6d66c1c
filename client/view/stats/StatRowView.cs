namespace Brassfold.Cinderlot.View;

/// <summary>What the rows of a list of stats share: a pictogram, a name and a value.</summary>
public abstract class StatRowView : BaseBindableBehaviour
{
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;
    private TextLabel valueText = null!;

    /// <summary>Null for a stat whose type is not drawn yet.</summary>
    protected abstract StatType? Type { get; }

    public void ShowValue() => valueText.Text = GetValue();

    protected virtual string GetIcon() => Type is { } type ? Helper.GetTextWeaponSprite(type) : Helper.GetTextSprite("random");

    protected virtual string GetName() =>
        (Type is { } type ? type.GetEffectDmg(Localization) : Localization.GetText("effectform_random")) + ": ";

    protected abstract string GetValue();

    protected void Follow(params IEnumerable<IReadOnlyModelItem<decimal>> values)
    {
        Unbind();
        iconText.Text = GetIcon();
        BindWithoutArgument(Localization.Language, () => nameText.Text = GetName());
        foreach (IReadOnlyModelItem<decimal> value in values) BindWithoutArgument(value, ShowValue);
    }
}
