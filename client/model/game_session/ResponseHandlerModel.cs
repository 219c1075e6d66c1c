using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Provides the models to the session's handlers. Each feature declares its own models beside its handlers.</summary>
/// <remarks>The models are resolved only when they are used, because most of them need the client, which needs this class.</remarks>
public sealed partial class ResponseHandlerModel(Container container)
{
    public TimeProvider Clock => Get<TimeProvider>();

    public IRewardModel RewardModel => Get<IRewardModel>();

    public IAddedStatsWindowModel AddedStatsWindow => Get<IAddedStatsWindowModel>();

    public ICreatureConstantsInternal CreatureConstants => Get<ICreatureConstantsInternal>();

    public IWalletIntrenal WalletModel => Get<IWalletIntrenal>();

    public IPlayerCurrenciesModelInternal PlayerCurrenciesModel => Get<IPlayerCurrenciesModelInternal>();

    public IPlayerResourcesModel PlayerResourcesModel => Get<IPlayerResourcesModel>();

    public IAffixesDatabaseModelInternal AffixesDatabaseModel => Get<IAffixesDatabaseModelInternal>();

    public IChestContentDatabaseModelInternal ChestContentDatabaseModel => Get<IChestContentDatabaseModelInternal>();

    public INewNotificationProvider NewNotificationProvider => Get<INewNotificationProvider>();

    private T Get<T>() where T : notnull => container.Resolve<T>();
}
