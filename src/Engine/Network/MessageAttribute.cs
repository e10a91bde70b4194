namespace Ruckus.Engine;

/// <summary>The peers that may send a message.</summary>
public enum Sender { Server, Trusted, Anyone }

/// <summary>
/// Marks a method, private ones too, that the other end of a <see cref="Link"/> may call by its name.
/// Its last parameter may be the sending <see cref="LinkPeer"/>. Two of one name need different numbers of values.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MessageAttribute(Sender from) : Attribute
{
    public Sender From => from;
}
