using Brassfold.Common.Model.Loading;

namespace Brassfold.Common.Model.Assets;

/// <summary>Loads the configured asset bundles while the game starts.</summary>
public interface IAssetProviderLoader
{
    /// <summary>Loads all bundles that are not loaded yet. After an error, the next call tries again.</summary>
    Task LoadAsync(IProgress<LoadingInfo>? progress);
}
