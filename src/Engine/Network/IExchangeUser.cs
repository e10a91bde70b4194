namespace Ruckus.Engine;

/// <summary>The callbacks of an <see cref="Exchange"/>. All of it comes from <see cref="Exchange.Receive"/>, one at a time.</summary>
interface IExchangeUser
{
    Answer Approve(Connection from, Packet values);
    void Joined(Connection client);
    void Connected(Connection server, Packet values);
    void Failed(string reason);

    /// <summary>Messages may have arrived.</summary>
    void Hear(Connection from);
    void Ended(Connection with);
}
