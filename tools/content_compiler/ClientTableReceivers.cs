using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Cinderlot.ContentCompiler;

/// <summary>Checks the settings that the client downloads before the login. The server never reads them.</summary>
internal sealed class ClientSettingsReceiver() : FileReceiver<ClientSettingsTable>("ClientSettings.csv");

/// <summary>Checks the exchange rates that the client downloads before the login. The server never reads them.</summary>
internal sealed class ConversionRatesReceiver() : FileReceiver<ConversionRatesMap>("ConversionRates.csv");
