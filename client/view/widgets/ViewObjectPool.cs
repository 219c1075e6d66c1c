namespace Brassfold.Cinderlot.View;

/// <summary>Keeps copies of a template for reuse. The copy that was returned first is reused first.</summary>
public class ViewObjectPool<T> where T : Component
{
    private readonly Queue<T> pool = [];
    private T template = null!;
    private Transform parent = null!;

    public void Init(T template, Transform parent, int startCapacity)
    {
        this.template = template;
        this.parent = parent;
        pool.Clear();
        for (int i = 0; i < startCapacity; i++) Return(Create());
    }

    public T Get() => pool.TryDequeue(out T? idle) ? idle : Create();

    public void Return(T obj) => pool.Enqueue(OnReturn(obj));

    protected virtual T OnReturn(T obj) => obj;

    protected virtual T OnNewCreated(T obj) => obj;

    private T Create() => OnNewCreated(template.Copy(parent));
}
