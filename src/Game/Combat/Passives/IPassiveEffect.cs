namespace Ruckus.Game;

public interface IPassiveEffect
{
    event Action<IPassiveEffect, List<ObjectActor>>? Started;
    event Action<IPassiveEffect>? Ended, Aborted;
    void Setup(ObjectActor hero, PassiveEffectParameters parameters);
    void Abort();
}
