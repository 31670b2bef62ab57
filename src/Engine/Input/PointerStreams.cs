using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Input;

/// <summary>Passes on the events of its node that somebody asked for; the others go on to the nodes above.</summary>
internal sealed class PointerStreams : Component, IPointerTarget
{
    private readonly Subject<PointerEvent>?[] _streams = new Subject<PointerEvent>?[Enum.GetValues<PointerKind>().Length];

    public Observable<PointerEvent> Of(PointerKind kind)
    {
        if (_streams[(int)kind] is not { } stream)
        {
            _streams[(int)kind] = stream = new Subject<PointerEvent>();
            Life.Add(stream);
        }

        return stream;
    }

    public bool Takes(in PointerEvent pointer) => _streams[(int)pointer.Kind] is not null;

    public void Handle(in PointerEvent pointer) => _streams[(int)pointer.Kind]!.OnNext(pointer);
}
