using Brassfold.Common.Model.Loading;

namespace Brassfold.Common.Model.Assets;

/// <summary>The step of loading that makes the art ready.</summary>
public interface IAssetProviderLoader
{
    /// <summary>Loads what is not loaded yet, so a bundle that has failed is tried again by the next call.</summary>
    Task LoadAsync(IProgress<LoadingInfo>? progress);
}
