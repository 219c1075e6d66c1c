/*
 * Serves both as the template and as the tile: Show copies the object it is called on and fills
 * the copy.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A recipe that the next level of the workshop unlocks.</summary>
public sealed class UnlockedDrawingView : BaseBindableBehaviour
{
    private CellContentView cellTemplate = null!;
    private TextLabel nameText = null!;

    /// <summary>
    /// The caller keeps the returned tile and must destroy it.
    /// </summary>
    public UnlockedDrawingView Show(IProduct product)
    {
        UnlockedDrawingView tile = this.Clone();
        tile.cellTemplate.Show(product);
        tile.BindLocalized(() => tile.nameText.Text = product.NameWithGrade(Localization));
        return tile;
    }
}
