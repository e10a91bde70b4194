namespace Ruckus;

/// <summary>What the services answer with, beside 200.</summary>
public static class AnswerStatus
{
    /// <summary>The program is too old; the token is unknown, and a new log-in helps; there is a <see cref="Reason"/>.</summary>
    public const int Outdated = 309, Unauthorized = 401, Refused = 505;
}
