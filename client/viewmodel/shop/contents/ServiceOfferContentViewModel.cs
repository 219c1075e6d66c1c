using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>The next use of a service that the player can buy.</summary>
public sealed class ServiceOfferContentViewModel(IServiceOfferContent content) : OfferContentViewModel, IServiceOfferContentViewModel
{
    public string ServiceKey => content.ServiceKey;

    public override string IconSpritePath => "Textures/Shop/ServiceOffer/ui_shop_serviceoffer_" + ServiceKey;

    public RarityEnum Rarity => content.Rarity;
}
