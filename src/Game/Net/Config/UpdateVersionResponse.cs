namespace Gildrun.Net.Config;

/// <summary>The configuration tables that the server holds in another version than the device.</summary>
public sealed class UpdateVersionResponse : DataResponse<UpdateData>;
