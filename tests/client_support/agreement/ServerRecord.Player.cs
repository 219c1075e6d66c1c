using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// This part compares the fields of the player's record itself, and small messages such as timers.
public sealed partial class ServerRecord
{
    private void AddPlayer()
    {
        Add<SavedPlayer, TestClient>()
            .Same(saved => saved.IsNameSelected, _ => Get<IPlayerInfoModel>().IsNameSelected)
            .Same(saved => saved.Currencies, _ => Get<IPlayerCurrenciesModel>().Currencies)
            .Same(saved => saved.Resources, _ => Get<IManorModel>().ResourcesInfoObjects)
            .Same(saved => saved.Manor, _ => Get<IManorModel>())
            .Same(saved => saved.Downtown, _ => Get<IDowntownModel>())
            .Same(saved => saved.Heroes, _ => Get<ITavernModel>().FreeHeroes)
            .Same(saved => saved.Tavern, _ => Get<ITavernModel>())
            .Same(saved => saved.Hospital, _ => Get<IHospitalModel>())
            .Same(saved => saved.Inventory, _ => Get<IWarehouseModel>())
            .Same(saved => saved.Workshop, _ => Get<IWorkshopModel>())
            .Same(saved => saved.Garage, _ => Get<IGarageModel>())
            .Same(saved => saved.Map, _ => game.Window is IDefeatState ? FieldRules.Unknown : Get<IMapModel>())
            .Same(saved => saved.BattleProcessor, _ => BattleBetweenTurns())
            .Same(saved => saved.BattleAnalyzer, _ => Get<IBattleAnalyzerModel>())
            .Same(saved => saved.Arena, _ => Get<IArenaModel>())
            .Same(saved => saved.PvpEnergyLastUpdate, _ => Get<IPvPEnergyRegenModel>().Timer)
            .Same(saved => saved.Avanpost, _ => Get<IAvanpostModel>())
            .Same(saved => saved.Shop, _ => Get<IShopModel>())
            .Same(saved => saved.Subscriptions, _ => Values.Private<List<ISubscriptionItem>>(Get<ISubscriptionsModel>(), "items"))
            .Same(saved => saved.Quests, _ => game.Host.Stuff.Quests.Select(quest => (int)quest.ID))
            .Same(saved => saved.DailyQuests, _ => Get<IDailyQuestsModel>())
            .Same(saved => TutorialsOnServer(saved.Tutorial), _ => TutorialsOnClient())
            .Same(saved => saved.AdMarathon, _ => Get<IVantorelleEventHandler>())
            .ServerOnly(saved => saved.Loot, "The client sorts a copy while the window is open. The taken items are compared in the trunk.")
            .ServerOnly(saved => (saved.Services, saved.AdCooldowns, saved.AdCooldownsGlobal, saved.ABTesting), OnlyItsEffect)
            .ServerOnly(saved => (saved.IdGenerator, saved.LibVersion, saved.ApplyedPromocodes), "Never sent.");

        Add<Save.V8.Timer, ITimerModel>()
            .Same(saved => Utc(saved.LastTime), timer => timer.LastTime);

        Add<Save.V8.TimerWithInterval, ITimerModel>()
            .Same(saved => Utc(saved.LastTime), timer => timer.LastTime)
            .Same(saved => saved.Interval, timer => timer.Interval.Ticks);

        Add<Save.V8.ResourceItem, IManorItemInfoModel>()
            .Same(saved => saved.Type, store => store.ResourceType)
            .Same(saved => saved.Amount, store => Get<IManorModel>().Resources[store.ResourceType]);

        Add<Save.V10.Manor, IManorModel>()
            .Same(saved => saved.Level, manor => manor.Level)
            .Same(
                saved => saved.Buildings,
                manor => manor.ResourcesInfoObjects.Where(building => building.ResourceType != ResourceEnum.ArenaInterst))
            .Same(saved => saved.DeliveryTimer, manor => manor.DeliveryTimer)
            .Same(saved => saved.AdsBoostTimerNew, manor => manor.AdsBoostTimer.IsReady ? FieldRules.Unknown : manor.AdsBoostTimer)
            .ServerOnly(saved => saved.AdsBoostTimer, Retired);

        Add<Save.V8.Building, IManorItemInfoModel>()
            .Same(saved => saved.Type, building => building.ResourceType)
            .Same(saved => saved.Level, building => building.StorageData.CurrentLevel)
            .Same(saved => saved.Workers, building => building.WorkersCount)
            .Same(saved => saved.MaxWorkers, building => building.MaxWorkers);

        Add<Save.Downtown, IDowntownModel>()
            .Same(
                saved => saved.EntirelyUnlocked ? Enum.GetValues<BuildingType>() : saved.UnlockedBuildings,
                town => Enum.GetValues<BuildingType>().Where(type => !town.GetBuilding(type).Locked.Value));

        Add<Save.V19.AdMarathon, IVantorelleEventHandler>()
            .Same(saved => saved.TotalWatched, counter => Values.Private<int>(counter, "videosWatched"));
    }
}
