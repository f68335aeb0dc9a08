using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>The player's mailbox as the server has it.</summary>
public sealed class V2_GetMailResponse : DataResponse<List<DBMail>>;
