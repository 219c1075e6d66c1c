namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows the probability that a new recruit has a certain rarity.</summary>
public sealed class RarityChanceView : BaseBindableBehaviour
{
    private TextLabel letter = null!;
    private TextLabel chance = null!;

    public void Initialize(RarityEnum rarity, IReadOnlyModelItem<float> share)
    {
        letter.Text = Helper.GetBigLetterOfRarity(rarity);
        BindLocalized(() => chance.Text = $"{share.Value:0.#%}", share);
    }
}
