namespace Gildrun.Net.Endless;

/// <summary>The answer to entering a team for the endless season.</summary>
public sealed class CreateEndlessPlayerResponse : DataResponse<EndlessUserInfoData>;
