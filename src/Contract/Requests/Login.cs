using Ruckus.Engine;

namespace Ruckus;

/// <summary>Who plays here. All other requests but <see cref="SendFluency"/> show the token that the answer brings.</summary>
public sealed class LogIn : IAsk<LoggedIn>
{
    public const string Name = "loginzqk";
    public string Request => Name;

    /// <summary>The device's secret: who knows it has the account.</summary>
    public required string id { get; init; }
    public required string deviceID { get; init; }

    /// <summary>"device" is served.</summary>
    public required string type { get; init; }
    public required string info { get; init; }
    public required string version { get; init; }
    public required string deviceModel { get; init; }
    public string? country { get; init; }

    /// <summary>1 for who has had an account: he doesn't become somebody new without a word.</summary>
    public int? known { get; init; }
}

public sealed class LoggedIn
{
    /// <summary>The player's record, with his "token".</summary>
    public Json player_data { get; init; } = new();
}

/// <summary>How fluently a match was drawn. Nobody keeps it.</summary>
public sealed class SendFluency : IAsk<string>
{
    public const string Name = "fpsstats";
    public string Request => Name;
    public required Json stats { get; init; }
}
