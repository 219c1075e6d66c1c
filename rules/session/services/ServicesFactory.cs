using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>Creates the services that the shop currently sells. Saved services that it no longer sells are left out.</summary>
public static class ServicesFactory
{
    public static Services Create(IStuff stuff) => Create(saveServices: null, stuff);

    public static Services Create(Save.Services? saveServices, IStuff stuff)
    {
        IEnumerable<ServiceTypeEnum> onSale =
            from row in stuff.Get<ShopMiscTable>()
            where row.ItemType == OfferContentFactory.Service
            join step in stuff.Get<StuffService>() on row.ItemKey equals step.Key.ToString()
            select step.Key;

        return new Services(onSale.Distinct().Select(key => FindSaved(key) is { } saved ? Create(saved, stuff) : CreateUnused(key, stuff)));

        Save.Service? FindSaved(ServiceTypeEnum key) => saveServices?.Services_.FirstOrDefault(saved => saved.Key == (int)key);
    }

    public static Service Create(Save.Service saveService, IStuff stuff) => (ServiceTypeEnum)saveService.Key switch
    {
        ServiceTypeEnum.manor_speedup => CreateManorSpeedup(saveService.Index, stuff),
        var key => throw new NotSupportedException($"{key} is not supported int Data.GetService"),
    };

    private static Service CreateUnused(ServiceTypeEnum key, IStuff stuff) => key switch
    {
        ServiceTypeEnum.manor_speedup => CreateManorSpeedup(index: 0, stuff),
        ServiceTypeEnum.car_namechange or ServiceTypeEnum.car_buy or ServiceTypeEnum.tavernrefresh
            or ServiceTypeEnum.storageupgrade or ServiceTypeEnum.jobslotopen or ServiceTypeEnum.jobpaidrestock
            or ServiceTypeEnum.tavern_increase_space or ServiceTypeEnum.shop_refresh_soft or ServiceTypeEnum.shop_refresh_hard
            or ServiceTypeEnum.arena_tickets_refill or ServiceTypeEnum.pvp_shop_refresh_hard
            or ServiceTypeEnum.pvp_shop_refresh_vtokens =>
            throw new NotSupportedException($"{key} is not supported in ServicesFactory.Create"),
    };

    private static ManorSpeedupService CreateManorSpeedup(int index, IStuff stuff) =>
        new(index, stuff.Get<StuffService>().WithKey(ServiceTypeEnum.manor_speedup).Max(step => step.Index));
}
