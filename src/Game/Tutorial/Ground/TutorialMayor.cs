using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mayor comes to where there is something to learn, says why one would want to, and can't be hurt.</summary>
public sealed class TutorialMayor : Component
{
    const float waits = 2, hops = 0.45f, high = 2.2f, tooFar = 13;

    /// <summary>Up and to the left of the hero, where he hides nothing.</summary>
    static readonly Vector3 beside = new(-1.5f, 0, 5);

    Routine? coming;
    string last = "";

    // ---- set by the scene
    public Transform InfoPoint = null!;

    public event Action? OnMayorShowcaseFinished;

    public static TutorialMayor? Instance => World.Only<TutorialMayor>();

    public void Show(Vector3 place, Vector3 lookAt)
    {
        Object.SetActive(true);
        coming?.Stop();
        Transform.Place(place, Turn.Heading(Turn.HeadingOf(lookAt - place)));
        Transform.Jump();
    }

    /// <summary>Where he stands when he speaks to this hero.</summary>
    public static Vector3 Beside(HeroInfo hero) => NavigationUtils.GetRandomPointInArea(hero.meshTransform.Position + beside, 1);

    public void Hide() => Object.SetActive(false);

    /// <summary>Says a line, with no film around it. The mayor hops there first if he stands elsewhere.</summary>
    public void Say(string key, Vector3 place, HeroInfo to)
    {
        last = key;
        var from = Transform.Position;
        Object.SetActive(true);
        coming?.Stop();
        coming = Run(Come());

        IEnumerator<Wait> Come()
        {
            for (var passed = 0f; Vector3.Distance(from, place) > 0.5f && passed < hops; passed += Clock.Delta)
            {
                var share = passed / hops;
                Transform.Place(Vector3.Lerp(from, place, share) + new Vector3(0, high * 4 * share * (1 - share), 0),
                    Turn.Heading(Turn.HeadingOf(place - from)));
                yield return Wait.Next;
            }
            Transform.Place(place, Turn.Heading(Turn.HeadingOf(to.meshTransform.Position - place)));
            UITutorialControl.instance.OrNull()?.Conversation.SetConversationBox(InfoPoint, [key], null);
        }
    }

    public void Forget() => last = "";

    /// <summary>Comes after a hero who has gone on without him, and says it again there.</summary>
    public bool Follow(HeroInfo hero)
    {
        if (last == "" || !Object.IsActive || Vector3.Distance(Transform.Position, hero.meshTransform.Position) < tooFar)
            return false;
        Say(last, Beside(hero), hero);
        return true;
    }

    /// <summary>The camera goes to him until he has finished.</summary>
    public void StartConversation(List<string> keys)
    {
        UITutorialFilmEffect.instance!.SetFilmMode(Gaze.On(Transform));
        After(waits, () => UITutorialControl.instance!.Conversation.SetConversationBox(InfoPoint, [.. keys], () =>
        {
            UITutorialFilmEffect.instance!.RemoveFilmMode();
            OnMayorShowcaseFinished?.Invoke();
        }));
    }
}
