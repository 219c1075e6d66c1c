using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Shows the item that a craft window produces, with its name and purpose.</summary>
public sealed class ProductView : BaseBindableBehaviour
{
    private CellContentView cellContentViewTemplate = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;

    public void Initialize(IReadOnlyModelItem<IProduct?> product)
    {
        Bind(product, cellContentViewTemplate.ShowOnly);
        BindLocalized(() => ShowTexts(product.Value), product);
    }

    private void ShowTexts(IProduct? product)
    {
        if (product is null) return;

        nameText.Text = Localization.GetText(product.NameKey);
        descriptionText.Text = Localization.GetText(product.CategoryKey + "_desc");
    }
}
