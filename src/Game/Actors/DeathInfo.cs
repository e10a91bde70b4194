namespace Ruckus.Game;

public interface IDeathInfo
{
    ObjectActor? KillerActor { get; }
    void SetDeathInfo(ObjectActor? killer);
}

public sealed class DeathInfo : IDeathInfo
{
    public ObjectActor? KillerActor { get; set; }
    public void SetDeathInfo(ObjectActor? killer) => KillerActor = killer;
}
